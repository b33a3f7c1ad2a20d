/** What browser builds call of React's own renderer. */
declare module 'react-dom' {
  /** Draws what the work changes before it returns. */
  export function flushSync<Result>(work: () => Result): Result;
}
