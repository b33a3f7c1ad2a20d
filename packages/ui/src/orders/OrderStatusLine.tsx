/*
 * Turns an order's state code into the props of a `StatusLine`: its label, tone, steps and whom it
 * waits for. The label and the waiting party depend on the audience, while the tone and the step
 * depend on the state alone.
 */
import type { OrderAudience } from './orderStates';
import { ORDER_STEPS } from './orderStates';
import { orderStatusLabel, orderStatusTone, orderStepReached, orderWaitingOn } from './orderStatus';
import { StatusLine, type StatusLineProps } from './StatusLine';

export interface OrderStatusLineProps
  extends Pick<StatusLineProps, 'hideLabel' | 'at' | 'atLabel'> {
  /** The order's state code. */
  state: string;
  /** Who reads it. */
  audience: OrderAudience;
  /**
   * Leaves out the note for an order off its journey too, since it travels with the steps.
   */
  hideSteps?: boolean;
}

/** Where an order stands, in the words of its reader. */
export function OrderStatusLine({
  state,
  audience,
  hideSteps = false,
  ...line
}: OrderStatusLineProps) {
  const tone = orderStatusTone(state);
  const journey = {
    steps: ORDER_STEPS,
    reached: orderStepReached(state),
    offTrackNote: tone === 'alert' ? 'This order is off its normal journey.' : undefined,
  };
  return (
    <StatusLine
      {...line}
      {...(!hideSteps && journey)}
      label={orderStatusLabel(state, audience)}
      tone={tone}
      waitingOn={orderWaitingOn(state, audience)}
    />
  );
}
