/** An answer that comes when the test says so. */
export function heldAnswer<Value = unknown>() {
  let give: (value: Value | Promise<Value>) => void = () => {};
  const answer = new Promise<Value>((resolve) => {
    give = resolve;
  });
  return { answer, give };
}
