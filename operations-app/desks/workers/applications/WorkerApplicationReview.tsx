import {
  Button,
  Card,
  formatDateTime,
  Grid,
  InlineAlert,
  Row,
  Select,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { type WorkerTitle, workLabel } from '../../../api/vocabulary';
import {
  decideWorkerApplication,
  type PlacementLevel,
  type WorkerApplication,
} from '../../../api/workers/workforce';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { CountryField } from '../fields/CountryField';
import {
  hasTitle,
  isPlaced,
  maySetLevel,
  placeIds,
  placementLevel,
  titleOptions,
} from '../placement';
import { usePlaces } from '../usePlaces';
import { canReviewWorkerApplication, LEAST_REASON } from '../workerRules';

interface Props {
  application: WorkerApplication;
  me: WorkforceProfile;
  onDone: () => void;
}

/** Makes an applicant a worker with a job and a place, or turns the application down. */
export function WorkerApplicationReview({ application, me, onDone }: Props) {
  const { applicationId, applicantName, status, version, submittedAt } = application;
  const { read, settled, cities, wardsOf } = usePlaces(me);
  const held = useActionsHeld();
  const form = useForm(
    {
      title: '' as WorkerTitle | '',
      level: 'CITY' as PlacementLevel,
      cityId: me.scope?.cityId ?? '',
      countryId: me.scope?.countryId ?? '',
      wardId: '',
      reason: '',
    },
    { once: true },
  );
  const { values } = form;
  const { title, reason } = values;
  const level = placementLevel(title, values.level);

  const decide = useConfirmedWrite({
    form,
    of: { id: applicationId, name: applicantName },
    send: (decision: 'approve' | 'reject') =>
      decideWorkerApplication(
        applicationId,
        decision,
        reason,
        decision === 'approve' && hasTitle(values)
          ? { title: values.title, scopeLevel: level, ...placeIds(values) }
          : undefined,
        version,
      ),
    done: (_, decision) =>
      decision === 'approve' ? `${applicantName} is now a worker.` : 'The application is rejected.',
    failed: refusedOr('The decision was refused.'),
    refresh: ['worker-applications', 'workers'],
    refreshAlways: true,
  });

  const reviewable = canReviewWorkerApplication(status);
  const mayReject =
    reviewable && Number.isInteger(version) && isLongEnough(reason, LEAST_REASON) && !held;
  const may = { reject: mayReject, approve: mayReject && settled && isPlaced(values) };

  return (
    <Card>
      <Stack>
        <Stack gap={0}>
          <ThemedText variant="subheading">{applicantName}</ThemedText>
          <ThemedText tone="muted">{`Applied ${formatDateTime(submittedAt)}`}</ThemedText>
        </Stack>
        <FailedReadNotice of={read} compact title="Could not load work areas" />
        {!reviewable && (
          <InlineAlert>Waiting for the applicant to update this application.</InlineAlert>
        )}
        <Grid minColumnWidth={220} maxColumns={3}>
          <Select
            label="Job title"
            options={titleOptions('application', me)}
            {...form.choice('title')}
            onValueChange={(next) => form.set({ title: next, wardId: '' })}
          />
          {maySetLevel(me, title) && (
            <Select<PlacementLevel>
              label="Work area"
              options={[
                { value: 'CITY', label: 'City' },
                { value: 'COUNTRY', label: 'Country' },
              ]}
              {...form.choice('level')}
            />
          )}
          {level === 'COUNTRY' && <CountryField me={me} {...form.choice('countryId')} />}
          {(level === 'CITY' || level === 'WARD') && (
            <Select
              label="City"
              options={cities}
              {...form.choice('cityId')}
              onValueChange={(cityId) => form.set({ cityId, wardId: '' })}
            />
          )}
          {level === 'WARD' && (
            <Select
              label="Area"
              searchable
              options={wardsOf(values.cityId)}
              {...form.choice('wardId')}
            />
          )}
        </Grid>
        <ThemedText tone="muted">
          Approval gives this person a worker account with the chosen job and location. Work access
          must be given separately.
        </ThemedText>
        <TextInput
          label="Reason for decision"
          {...form.field('reason')}
          error={tooShort(reason, LEAST_REASON)}
        />
        <Row wrap gap={2}>
          <Button disabled={!may.approve || decide.busy} onPress={() => decide.open('approve')}>
            Approve worker
          </Button>
          <Button
            variant="danger"
            disabled={!may.reject || decide.busy}
            onPress={() => decide.open('reject')}
          >
            Reject application
          </Button>
          <Outcome of={decide} />
        </Row>
      </Stack>
      <DecisionDialog
        of={decide}
        words={(decision) =>
          decision === 'approve'
            ? {
                title: `Approve ${applicantName}?`,
                body: `Job: ${workLabel(title)}. Area: ${level.toLowerCase()}. No work permissions are granted by this approval.`,
                confirmLabel: 'Approve',
              }
            : {
                title: `Reject ${applicantName}?`,
                body: `Reason: ${reason}`,
                confirmLabel: 'Reject',
                confirmVariant: 'danger',
              }
        }
        confirmDisabled={decide.opened && !may[decide.opened.choice]}
        onDone={onDone}
      />
    </Card>
  );
}
