/**
 * In seconds, from one report of a playing video to the next: the CC view tells its place rarely, and
 * plays at double speed. Who gets further in one step has jumped.
 */
export const longestStep = 4
