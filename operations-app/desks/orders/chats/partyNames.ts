import { CHAT_KIND_LABEL } from '@vemora/ui';
import type { OrderParty } from '../../../api/orders/orderChats';
import { codeLabels, sentenceCode } from '../../../desk-kit/words';

const roleLabel = codeLabels(CHAT_KIND_LABEL, sentenceCode);

/** Tells the parties of an order apart, also from one reading of the list to the next. */
export const partyKey = ({ party: { type, id } }: OrderParty): string => `${type}:${id}`;

/** The customer's name stays away from the chats. */
const nameAfter = (separator: string, { role, label }: OrderParty): string =>
  role === 'CUSTOMER' || !label ? '' : separator + label;

export const partyName = (party: OrderParty): string =>
  roleLabel(party.role) +
  nameAfter(' · ', party) +
  (party.on_order === false ? ' (no longer on this order)' : '');

export const firstMessageLabel = (party: OrderParty): string =>
  `First message to ${roleLabel(party.role).toLowerCase()}${nameAfter(' ', party)}`;
