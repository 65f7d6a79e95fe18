import { renderSVG } from 'uqr'

/** The QR code of a text, black on white, as the address of a picture of any size. */
export const qrCode = (text: string) =>
  `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { ecc: 'H', border: 0 }).replace('<svg', '<svg shape-rendering="crispEdges"'))}`
