/**
 * Whether what Vue says about an error's place means that a component could not be drawn. A tap or
 * a load that throws leaves the page as it was. A build names the places by number.
 */
export const isDrawingError = (place: string) =>
  /^(setup function|render function|component update)$|#runtime-(0|1|15)$/.test(place)
