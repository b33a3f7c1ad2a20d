/*
 * Turns an application into a checklist with a summary. Only the required items feed the missing
 * fields and the satisfied count; a missing ID picture shows up under the recommended ones and
 * holds nothing up.
 */
import type { Application } from './world/people';

const SIDES = ['NATIONAL_ID_FRONT', 'NATIONAL_ID_BACK'];

/** What the staff need of somebody who wants to join them, and what of it is there. */
export function staffChecklist({ data, documents, agreements }: Application) {
  // Only the kinds matter, so the same side sent twice doesn't stand in for the other side.
  const sent = (documents as { kind: string }[]).map(({ kind }) => kind);
  const needed = [
    { key: 'NAME', title: 'Your full name', provided: Boolean(data.fullName) },
    {
      key: 'AGREEMENT',
      title: 'The staff conduct agreement',
      provided: (agreements as { accepted: boolean }[]).every(({ accepted }) => accepted),
    },
  ];
  const helpful = [
    {
      key: 'NATIONAL_ID',
      title: 'National ID, both sides',
      explanation: 'Shows the reviewer who you are.',
      provided: SIDES.every((side) => sent.includes(side)),
    },
  ];
  const missing = (items: { title: string; provided: boolean }[]) =>
    items.filter(({ provided }) => !provided).map(({ title }) => title);
  // With a name but an agreement not accepted, this holds one title, and the summary says 1 of 2
  // satisfied.
  const outstanding = missing(needed);
  return {
    missingFields: outstanding,
    checklist: [
      ...needed.map((item) => ({ ...item, classification: 'REQUIRED' })),
      ...helpful.map((item) => ({ ...item, classification: 'RECOMMENDED' })),
    ].map((item) => ({ ...item, status: 'NOT_REVIEWED' })),
    checklistSummary: {
      required: {
        satisfied: needed.length - outstanding.length,
        total: needed.length,
        outstanding,
      },
      recommended: { missing: missing(helpful) },
    },
  };
}
