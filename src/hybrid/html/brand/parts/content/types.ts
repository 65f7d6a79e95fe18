export interface Point {
  title: string
  text: string
  /** Address of its picture. Points without one are steps, and show their number. */
  picture?: string
  /** Another site, which opens in a new window. */
  link?: string
}

/** One block of a page's long column. */
export interface Block {
  title: string
  lead: string
  points: Point[]
}
