/** The light edition comes without types. */
declare module 'hls.js/light' {
  export { default } from 'hls.js'
}
