export type Point = [x: number, y: number]

/** The few things that a walk needs from a browser, which has one tab of a phone's size. */
export interface Driver {
  goTo: (address: string) => Promise<unknown>
  back: () => Promise<unknown>
  reload: () => Promise<unknown>
  /** Returns the value of an expression in the page. */
  evaluate: <Value>(expression: string) => Promise<Value>
  tap: (point: Point) => Promise<unknown>
  swipe: (way: Point[]) => Promise<unknown>
  /** Types into the focused field. */
  type: (text: string) => Promise<unknown>
  picture: () => Promise<Buffer>
  close: () => Promise<unknown>
}

export interface Engine {
  name: string
  /** Downloads anything that the machine lacks. */
  prepare: () => Promise<void>
  /** Starts the browser, with an empty storage. */
  start: () => Promise<Driver>
}

/** This kind of machine cannot run the engine. A failed download counts as a failure instead. */
export class CannotRun extends Error {}

export const screen = { width: 390, height: 844 }
