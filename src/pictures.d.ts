/** An illustration as a file, by its address: see build/pictureFiles.ts. */
declare module '~picture/*' {
  const address: string
  export default address
}
