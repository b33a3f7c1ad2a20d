import { parseArgs } from 'node:util';
import { PEOPLE, type PersonId } from '../../sandbox/src/data/people';

/** What is done on a page before its picture is taken. */
export type Step = { press: string } | { type: string; into: string };

export interface Look {
  as: PersonId;
  /** Each address with its own steps. */
  pages: { address: string; steps: Step[] }[];
  /** `file#Export` of a component to draw in place of every screen. */
  panel?: string;
  /** The panel's properties, as they stand in JSX. */
  props?: string;
  /** Every list comes without entries. */
  empty: boolean;
}

export const USAGE = `npm run look -- /order-desk                            pictures at 390, 900 and 1280 points
npm run look -- /order-desk --press "Filters" /help    steps belong to the address before them
npm run look -- /risk --type "Search=Okello" --press "Open"
npm run look -- --panel operations-app/desks/orders/X.tsx#X --props 'orderId="order-00001001"'

  --as <id>   who is signed in, of sandbox/src/data/people.ts (otherwise the CEO)
  --empty     every list comes without entries`;

function step(name: string, value: string): Step {
  if (name === 'press') return { press: value };
  const [into = '', ...text] = value.split('=');
  if (!text.length) throw new Error(`--type needs "Label=text", not "${value}".`);
  return { into, type: text.join('=') };
}

/** Reads the command line of `npm run look`. */
export function parseLook(given: string[]): Look {
  const { tokens, values } = parseArgs({
    args: given,
    allowPositionals: true,
    tokens: true,
    options: {
      as: { type: 'string', default: 'ceo' },
      empty: { type: 'boolean', default: false },
      panel: { type: 'string' },
      props: { type: 'string' },
      press: { type: 'string', multiple: true },
      type: { type: 'string', multiple: true },
    },
  });
  if (!Object.hasOwn(PEOPLE, values.as)) {
    throw new Error(`Nobody is "${values.as}". There are: ${Object.keys(PEOPLE).join(', ')}.`);
  }
  const pages: Look['pages'] = [];
  for (const token of tokens) {
    if (token.kind === 'positional') {
      pages.push({ address: `/${token.value.replace(/^\//, '')}`, steps: [] });
    } else if (token.kind === 'option' && (token.name === 'press' || token.name === 'type')) {
      if (!pages.length) pages.push({ address: '/', steps: [] });
      pages.at(-1)?.steps.push(step(token.name, token.value ?? ''));
    }
  }
  if (!pages.length && values.panel) pages.push({ address: '/', steps: [] });
  if (!pages.length) throw new Error('Say which address to look at.');
  const { panel, props, empty } = values;
  return { as: values.as as PersonId, pages, panel, props, empty };
}
