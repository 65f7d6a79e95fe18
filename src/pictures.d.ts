/** The address of an illustration, which is a separate file: see build/pictureFiles.ts. */
declare module '~picture/*' {
  const address: string
  export default address
}
