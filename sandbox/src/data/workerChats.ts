import type { PersonId } from './people';

/** Chats that have begun already, the first person's line first. */
export const WORKER_CHATS: { between: [PersonId, PersonId]; lines: string[] }[] = [
  {
    between: ['city-manager', 'fulfilment-officer'],
    lines: [
      'Kololo is flooded near the golf course. Please warn the delivery partners.',
      'Done, and three orders go around it.',
      'Thank you. Call me if more get stuck.',
    ],
  },
  {
    between: ['support-officer', 'fulfilment-officer'],
    lines: ['The customer of VM-0987 asks for you.'],
  },
];

export const WORKER_ANSWERS = ['Thanks, I look at it now.', 'All good here.', 'OK!'];
