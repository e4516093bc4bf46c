/*
 * Starting at None lets a first Reveal or Conceal take effect.
 */
namespace QUIB.Activities.Shadow;

public enum ShadowState { None, Revealed, Concealed }
