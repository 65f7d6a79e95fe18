import { renderSVG } from 'uqr'

/** The black and white QR code of a text, as a data URL. It stays sharp at any size. */
export const qrCode = (text: string) =>
  `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { ecc: 'H', border: 0 }).replace('<svg', '<svg shape-rendering="crispEdges"'))}`
