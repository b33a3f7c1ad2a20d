import type { RequestedActivity } from '../../../api/applications/applications';
import { codeLabels } from '../../../desk-kit/words';

const motorsRole = codeLabels(
  { DEALER: 'Vehicle dealer', BROKER: 'Vehicle broker' },
  (role) => role,
);

/** Said where a business chose nothing more of an activity. */
const wholeActivity = codeLabels(
  { RESTAURANT: 'Food and drinks', WHOLESALE: 'Wholesale goods' },
  () => 'No categories selected',
);

/** One requested activity: what it covers, and what a health business says of itself. */
export function activityLines({
  activity,
  roles,
  categories,
  subcategories,
  healthBusinessTypes,
}: RequestedActivity): string[] {
  const chosen = activity === 'MOTORS' ? roles?.map(motorsRole) : (roles ?? categories);
  const word = activity.slice(0, 1) + activity.slice(1).toLowerCase();
  const lines = [`${word}: ${chosen?.join(', ') || wholeActivity(activity)}`];
  if (subcategories?.length) lines.push(`Specific categories: ${subcategories.join(', ')}`);
  if (healthBusinessTypes) {
    const types = healthBusinessTypes.join(', ') || 'Not specified';
    lines.push(
      `Health business (applicant description): ${types}. This does not verify a licence.`,
    );
  }
  return lines;
}
