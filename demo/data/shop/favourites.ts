/** The product ids of each member's favourites, newest first. */
const favourites = new Map<number | undefined, number[]>([
  [1001, [1103, 1201, 2103, 3101, 4201, 4202, 502, 1105]],
])

export const favouritesOf = (userId: number | undefined) => favourites.get(userId) ?? []

export const isFavourite = (userId: number | undefined, productId: number) =>
  favouritesOf(userId).includes(productId)

export function setFavourite(userId: number, productId: number, isOne: boolean) {
  // Taking the id out first keeps it from appearing twice. Marking 1201 again in [1103, 1201,
  // 2103] gives [1201, 1103, 2103].
  const others = favouritesOf(userId).filter((id) => id !== productId)
  favourites.set(userId, isOne ? [productId, ...others] : others)
}
