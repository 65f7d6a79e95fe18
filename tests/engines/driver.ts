export type Point = [x: number, y: number]

/** The little that a walk needs of a browser with one tab of a phone's size. */
export interface Driver {
  goTo: (address: string) => Promise<unknown>
  back: () => Promise<unknown>
  reload: () => Promise<unknown>
  /** The value of an expression in the page. */
  evaluate: <Value>(expression: string) => Promise<Value>
  tap: (point: Point) => Promise<unknown>
  swipe: (way: Point[]) => Promise<unknown>
  /** Types into the field that has the focus. */
  type: (text: string) => Promise<unknown>
  picture: () => Promise<Buffer>
  close: () => Promise<unknown>
}

export interface Engine {
  name: string
  /** Fetches what the machine lacks. */
  prepare: () => Promise<void>
  /** Starts the browser, with an empty storage. */
  start: () => Promise<Driver>
}

/** The machine is of a kind that has no such engine. A fetch that fails is a failure instead. */
export class CannotRun extends Error {}

export const screen = { width: 390, height: 844 }
