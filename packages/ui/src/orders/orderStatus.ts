import { ORDER_STATES, type OrderAudience, type OrderState, PARTY_NAMES } from './orderStates';

const stateOf = (state: string): OrderState | undefined =>
  Object.hasOwn(ORDER_STATES, state) ? ORDER_STATES[state] : undefined;

/** Staff read what merchants read, and the public what customers read, unless it says otherwise. */
const labelIn = (audience: OrderAudience, state: OrderState): string =>
  state[audience] ?? (audience === 'staff' ? state.merchant : state.customer);

const labelsFor = (audience: OrderAudience): Readonly<Record<string, string>> =>
  Object.fromEntries(
    Object.entries(ORDER_STATES).map(([code, state]) => [code, labelIn(audience, state)]),
  );

export const ORDER_STATUS_LABEL: Readonly<Record<OrderAudience, Readonly<Record<string, string>>>> =
  {
    customer: labelsFor('customer'),
    merchant: labelsFor('merchant'),
    staff: labelsFor('staff'),
    public: labelsFor('public'),
  };

export const ORDER_EXCEPTION_STATES: ReadonlySet<string> = new Set(
  Object.keys(ORDER_STATES).filter((code) => ORDER_STATES[code]?.exception),
);

/** A state that is not in the vocabulary shows as its code in plain words. */
export function orderStatusLabel(state: string, audience: OrderAudience): string {
  const known = stateOf(state);
  if (known) return labelIn(audience, known);
  const words = state.toLowerCase().replaceAll('_', ' ');
  return words.slice(0, 1).toUpperCase() + words.slice(1);
}

export const orderStatusTone = (state: string): 'alert' | 'healthy' =>
  ORDER_EXCEPTION_STATES.has(state) ? 'alert' : 'healthy';

/** The order's place in `ORDER_STEPS`, while it is on its normal journey. */
export const orderStepReached = (state: string): number | undefined => stateOf(state)?.step;

export function orderWaitingOn(state: string, audience: OrderAudience): string | undefined {
  const party = stateOf(state)?.waitingOn;
  return party && PARTY_NAMES[party][audience];
}
