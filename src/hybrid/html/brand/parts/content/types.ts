export interface Point {
  title: string
  text: string
  /** The address of its picture. Points without one are steps, and show their number. */
  picture?: string
  /** The address of another site, which opens in a new window. */
  link?: string
}

/** A block in the long column of a page. */
export interface Block {
  title: string
  lead: string
  points: Point[]
}
