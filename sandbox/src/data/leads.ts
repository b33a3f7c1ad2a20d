/*
 * Sample people and businesses who asked to join, plus sample e-mail sign-ups for a launch. The
 * leads are a constant that stores ages in minutes, while the sign-ups are built on each call with
 * finished timestamps.
 */
import type { LaunchInterest } from '../../../operations-app/api/applications/leads';
import { HOUR, timeAgo } from '../ago';

interface Lead {
  kind: string;
  name: string;
  detail: string;
  phone: string;
  /** Minutes since it came in. */
  ago: number;
}

export const LEADS: Lead[] = [
  {
    kind: 'MERCHANT',
    name: 'Susan Nabukeera',
    detail: 'Tailoring in Makindye',
    phone: '+256772300411',
    ago: 50,
  },
  {
    kind: 'RIDER',
    name: 'Godwin Odeke',
    detail: 'Motorcycle',
    phone: '+256752300412',
    ago: 4 * HOUR,
  },
  {
    kind: 'MERCHANT',
    name: 'Kawempe Bakers',
    detail: 'Bakery, two shops',
    phone: '+256782300413',
    ago: 9 * HOUR,
  },
  {
    kind: 'PUDO',
    name: 'Annet Birungi',
    detail: 'Stationery shop in Kakoba',
    phone: '+256702300414',
    ago: 26 * HOUR,
  },
  {
    kind: 'RIDER',
    name: 'Tony Lubwama',
    detail: 'Tricycle',
    phone: '+256772300415',
    ago: 50 * HOUR,
  },
  {
    kind: 'CORPORATE',
    name: 'Nile Insurance Brokers',
    detail: 'Office lunches for 60 people',
    phone: '+256312300416',
    ago: 90 * HOUR,
  },
];

/**
 * A function, so that the times are worked out when it is called and not at import. Places 0, 1
 * and 2 give the ids launch-1 to launch-3, and 7, 38 and 69 hours of age.
 */
export const LAUNCH_INTEREST = (): LaunchInterest[] =>
  ['amina.k@example.com', 'bugolobi.runners@example.com', 'p.okwir@example.com'].map(
    (email, place) => ({
      launch_interest_id: `launch-${place + 1}`,
      email,
      created_at: timeAgo((place * 31 + 7) * HOUR),
    }),
  );
