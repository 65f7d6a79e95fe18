/*
 * Encodes the text afresh and compares its cells with those sampled from the poster's pixels.
 */
import type { Locator } from 'playwright-core'
import { encode } from 'uqr'
import { expect } from 'vitest'

/** Expects the QR code of a text at this place of a poster, in pixels. */
export async function expectCode(
  poster: Locator,
  text: string,
  place: { x: number; y: number; width: number },
) {
  // The border counts towards `size`, so `width` must include the two-cell margin.
  const { size, data } = encode(text, { border: 2, ecc: 'M' })
  expect(await darkCells(poster, { ...place, size })).toEqual(data)
}

const darkCells = (poster: Locator, code: { x: number; y: number; width: number; size: number }) =>
  poster.evaluate(async (img: HTMLImageElement, { x, y, width, size }) => {
    await img.decode()
    // At natural size, `place` means the image's own pixels, however large it is shown.
    const canvas = new OffscreenCanvas(img.naturalWidth, img.naturalHeight)
    const surface = canvas.getContext('2d')!
    surface.drawImage(img, 0, 0)
    // Samples cell middles: 290 pixels over 29 cells give 5, 15, 25.
    const cells = Array.from({ length: size }, (_, cell) =>
      Math.floor(((cell + 0.5) * width) / size),
    )
    // Rows come first, as in `data`.
    return cells.map((down) =>
      cells.map((right) => surface.getImageData(x + right, y + down, 1, 1).data[0]! < 128),
    )
  }, code)
