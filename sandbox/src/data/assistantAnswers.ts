/*
 * Holds the fixed answers of a sandbox assistant, each with a pattern and perhaps some proposals
 * for what to do next. The order of ANSWERS is its priority: a question about a refund for an
 * order fits the first pattern and gets the answer on late orders. The last pattern fits any
 * character, so it must stay last or it would hide those below it. LOSES_ANSWER stands apart,
 * because "lose the answer" would otherwise just fit that last entry.
 */
import type { AssistantProposal } from '@vemora/ui';

interface Answer {
  /** What the question speaks of. */
  about: RegExp;
  text: string;
  /**
   * Absent where there is nothing to open or do, as after a photo.
   */
  proposals?: AssistantProposal[];
}

/** What the assistant knows. The first that fits the question is given. */
export const ANSWERS: Answer[] = [
  {
    about: /late|wait|order/i,
    text: 'Order VM-1001 is 12 minutes late: Mama Rose Kitchen has not accepted it. VM-1004 waits for a delivery partner.',
    proposals: [
      {
        kind: 'navigate',
        action: 'open_fulfilment',
        label: 'Open VM-1001',
        screen: 'FulfilmentDesk',
        params: { orderId: 'order-00001001' },
      },
      { kind: 'endpoint', action: 'release_rider', label: 'Release the delivery partner' },
    ],
  },
  {
    about: /refund/i,
    text: 'Three refunds wait for a decision. I can show them to you.',
    proposals: [
      { kind: 'navigate', action: 'open_refunds', label: 'Open refunds', screen: 'Refunds' },
    ],
  },
  {
    about: /drone/i,
    text: 'Drones have a desk of their own, in a later version of the app.',
    proposals: [
      { kind: 'navigate', action: 'open_drones', label: 'Open drones', screen: 'DroneDesk' },
    ],
  },
  { about: /\[photo\]/, text: 'Thank you for the photo. What should I look for?' },
  {
    about: /./,
    text: 'In the sandbox I only know about late orders, refunds and drones. Ask me to "lose the answer" to see what happens then.',
  },
];

/** A question that is answered, though the answer never arrives. */
export const LOSES_ANSWER = /lose (the|my|this) answer/i;
