/** Stands for a part that is known only when the code runs. */
const VALUE = '*';

/** Many addresses begin with a constant of the same file; alone it says less than they do. */
function withConstants(code) {
  let read = code;
  for (const [whole, name, text] of code.matchAll(/^const (\w+) = '(\/[^']*)';/gm)) {
    read = read.replaceAll(`\${${name}}`, text);
    if (read.split(new RegExp(`\\b${name}\\b`)).length === 2) read = read.replace(whole, '');
  }
  return read;
}

/** The addresses that a file names, as their parts: `/operations/payroll/runs/${id}`, `/operations/runs/:id`. */
exports.addressesIn = function addressesIn(code) {
  // What stands before every answer of an area isn't one itself.
  const answers = code.replace(/\/\*[\s\S]*?\*\//g, '').replace(/\.use\([^,]*/g, '');
  const read = withConstants(answers).replace(/\$\{[^{}]*\}/g, VALUE);
  const named = [...read.matchAll(/['"`](\/[a-z][\w-]*\/[\w*:/-]+)/g)].map(
    ([, address]) => address,
  );
  return [...new Set(named)].map((address) =>
    address
      .split('/')
      .filter(Boolean)
      .map((part) => (/^:|\*/.test(part) ? VALUE : part)),
  );
};

/** Whether two addresses are the same, or one leads on from the other. */
exports.isOneWay = (one, other) =>
  one.every((part, place) => {
    const next = other[place];
    // What stands first says whose address it is.
    return part === next || (place > 1 && [part, next].some((known) => !known || known === VALUE));
  });
