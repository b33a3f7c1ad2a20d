import { Card, Grid, Section, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { AssignedCity } from '../../../api/workforceProfile';
import { useForm } from '../../../desk-kit/form/useForm';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { ChangeRequests } from '../cityApprovals/ChangeRequests';
import { DelegatedWork } from '../cityApprovals/DelegatedWork';
import { useTypedCity } from './useTypedCity';

const ABOUT =
  "Every city change made by an officer waits here for the city's City Manager. Pending changes do not affect prices, eligibility, assignments or settlements. Only the City Manager approves; nobody approves their own work. If the setting changed after the request was prepared, approval is refused: return it so the officer reconciles it.";

const STATUSES = [
  { value: 'PENDING_APPROVAL', label: 'Waiting for approval' },
  { value: 'RETURNED_FOR_REVISION', label: 'Returned' },
  { value: 'APPROVED', label: 'Approved' },
  { value: 'REJECTED', label: 'Rejected' },
  { value: '', label: 'All' },
] as const;

interface Props {
  /** The worker's own city; without one its id may be typed. */
  assignedCity?: AssignedCity;
}

/** Changes to city settings that wait for the City Manager, and who does which of that work. */
export function CityApprovalsPanel({ assignedCity }: Props) {
  const { cityId, typedId, field } = useTypedCity(assignedCity);
  // The network's older view, where it stands too, knows the same parameter.
  const { params, change } = usePlace('CityPricing');
  const { value: status } = STATUSES.find(({ value }) => value === params.status) ?? STATUSES[0];
  const comment = useForm({ comment: '' }, { once: true });
  const city = { cityId, assigned: assignedCity !== undefined };
  return (
    <Stack>
      <Card>
        <Section title="City approvals" description={ABOUT}>
          {assignedCity && <ThemedText>{`Assigned city: ${assignedCity.cityName}`}</ThemedText>}
          <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
            {!assignedCity && <TextInput label="City id" {...field} />}
            <Select
              label="Show"
              options={STATUSES}
              value={status}
              onValueChange={(next) => change({ status: next })}
            />
            <TextInput
              label="Comment (needed to reject, return or ask)"
              {...comment.field('comment')}
            />
          </Grid>
        </Section>
      </Card>
      <ChangeRequests
        city={city}
        status={status}
        mayDecide={!assignedCity || assignedCity.canApprove === true}
        comment={comment}
      />
      <DelegatedWork city={city} typedId={typedId} />
    </Stack>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
