/**
 * Whether a component could not be drawn, judging by the place of the error that Vue reports. After
 * an error in a tap or a load, the page stays as it was. In a build, Vue names the places by
 * number.
 */
export const isDrawingError = (place: string) =>
  /^(setup function|render function|component update)$|#runtime-(0|1|15)$/.test(place)
