/*
 * Forward and Back share Transform, which reorders the values and then joins ever larger blocks;
 * only the direction of turning differs, and Back also scales.
 */
using System.Numerics;

namespace Zorla.Sound;

/// <summary>The fast Fourier transform, in place, for lengths that are powers of two.</summary>
static class Fourier
{
    public static void Forward(Complex[] data) => Transform(data, -1);

    public static void Back(Complex[] data)
    {
        Transform(data, 1);
        // Transform does not scale, so without this a round trip would return the input times its
        // length.
        for (var i = 0; i < data.Length; i++)
            data[i] /= data.Length;
    }

    static void Transform(Complex[] data, int direction)
    {
        var n = data.Length;
        // j counts with its bits mirrored: for n = 8 it runs 4, 2, 6, 1, 5, 3, 7.
        for (int i = 1, j = 0; i < n; i++)
        {
            var bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            // Swaps each pair once; without the test a second swap would undo the first.
            if (i < j)
                (data[i], data[j]) = (data[j], data[i]);
        }
        for (var size = 2; size <= n; size <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, direction * 2 * Math.PI / size);
            for (var start = 0; start < n; start += size)
            {
                var w = Complex.One;
                for (var k = start; k < start + size / 2; k++, w *= turn)
                {
                    var odd = data[k + size / 2] * w;
                    data[k + size / 2] = data[k] - odd;
                    data[k] += odd;
                }
            }
        }
    }
}
