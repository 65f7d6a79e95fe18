/**
 * Joins the characters into one row, each in a square with this side. Returns a PNG as data URL.
 */
export async function joinCharacters(characters: HTMLImageElement[], side: number) {
  await Promise.all(characters.map(whenLoaded))
  const canvas = document.createElement('canvas')
  canvas.width = characters.length * side
  canvas.height = side
  const surface = canvas.getContext('2d')!
  characters.forEach((character, place) =>
    surface.drawImage(character, place * side, 0, side, side),
  )
  return canvas.toDataURL('image/png')
}

const whenLoaded = (picture: HTMLImageElement) =>
  picture.complete || new Promise((resolve) => picture.addEventListener('load', resolve))
