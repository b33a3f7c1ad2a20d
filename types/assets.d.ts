/** Packaged files: the bundler hands out a number on a phone and an address in a browser. */
declare module '*.png' {
  const source: number;
  export default source;
}
declare module '*.woff2' {
  const source: number;
  export default source;
}
/** True in development builds; the bundler fills it in. */
declare const __DEV__: boolean;
