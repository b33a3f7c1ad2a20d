/** What everybody who applies to join the staff is asked for. */
export const STAFF_DOCUMENTS = [
  { kind: 'NATIONAL_ID_FRONT', label: 'National ID, front', optional: true },
  { kind: 'NATIONAL_ID_BACK', label: 'National ID, back', optional: true },
];

export const STAFF_AGREEMENT = {
  kind: 'STAFF_CONDUCT',
  title: 'Staff conduct',
  version: '2',
  text: 'I treat customers, partners and colleagues fairly, and I keep what I learn about them private.',
  accepted: false,
  acceptedAt: null as string | null,
  acceptedOlderVersion: false,
};
