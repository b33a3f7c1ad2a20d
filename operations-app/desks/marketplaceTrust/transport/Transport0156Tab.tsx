import type { ReactElement } from 'react';
import { Customs } from './Customs';
import { TransportExceptions } from './TransportExceptions';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0156 = [
  { key: 'transport', label: 'Transport exceptions' },
  { key: 'customs', label: 'Customs' },
] as const;

const CONTENT = new Map<string, ReactElement>([
  ['transport', <TransportExceptions key="transport" />],
  ['customs', <Customs key="customs" />],
]);

/** Draws nothing for the tabs of other modules. */
export const Transport0156Tab = ({ tab }: { tab: string }) => CONTENT.get(tab) ?? null;
