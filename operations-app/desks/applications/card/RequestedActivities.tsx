import { Stack, ThemedText } from '@vemora/ui';
import type { ApplicationData, RequestedActivity } from '../../../api/applications/applications';
import { isRestaurantOnly } from '../applicationWords';
import { activityLines } from './activityLines';

const RESTAURANT_NOTE =
  'Food and drinks capability is assigned on approval. Payout details are not required for restaurant-only registration.';
const GENERAL_NOTE =
  'Retail categories include building supplies. No separate Build approval is needed. Selected Motors and Property roles are granted when this registration is approved. Wholesale selling is approved with this registration when Wholesale is selected. No second application is needed. Approval lets the merchant enter the app with the same Google account; normal selling and safety checks still apply.';

interface Props {
  of: readonly RequestedActivity[];
  data: ApplicationData;
}

/** What a business asks to sell, and what its approval grants. */
export function RequestedActivities({ of: activities, data }: Props) {
  if (!activities.length) return null;
  return (
    <Stack gap={1}>
      <ThemedText variant="subheading">Requested business activities</ThemedText>
      {activities.flatMap((activity) =>
        activityLines(activity).map((line) => (
          <ThemedText key={`${activity.activity} ${line}`} variant="bodySmall">
            {line}
          </ThemedText>
        )),
      )}
      <ThemedText variant="bodySmall" tone="muted">
        {isRestaurantOnly(data) ? RESTAURANT_NOTE : GENERAL_NOTE}
      </ThemedText>
    </Stack>
  );
}
