import { useQuery } from '@tanstack/react-query';
import { Card, Section, Select, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  type ProgrammeSettings,
  type ReopeningMode,
  type ReviewFigures,
  type SettingValues,
  saveProgrammeSetting,
} from '../../../api/merchants/merchantTools';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { OutcomeInSight } from '../../../desk-kit/write/OutcomeInSight';
import { programmeSettings, reviewFigures } from '../queries';
import { useAct } from '../useAct';
import { RestaurantTimesForm, useRestaurantTimes } from './RestaurantTimesForm';

const REOPENING: readonly { value: ReopeningMode; label: string }[] = [
  { value: 'NOT_SET', label: 'Not set' },
  { value: 'NOT_ALLOWED', label: 'Not allowed' },
  { value: 'NEW_APPLICATION', label: 'New application' },
  { value: 'OPERATIONS_REVIEW', label: 'Operations review' },
];

const onOrNone = (term?: { enabled: boolean }) => (term?.enabled ? 'on' : 'none');

const termsLine = ({ onboardingFee, subscriptionFee, minimumSales }: ProgrammeSettings) =>
  `Onboarding fee: ${onOrNone(onboardingFee)} · Subscription: ${onOrNone(subscriptionFee)} · Minimum sales: ${onOrNone(minimumSales)} (fixed in V1)`;

const targetLine = ({ verificationSla: target }: ProgrammeSettings) =>
  `Verification time target: ${target?.enabled ? `${orDash(target.targetHours)} h` : 'none shown to merchants'}`;

function figuresLine({ days, medianReviewHours, decisions = [] }: ReviewFigures) {
  const counted = decisions.map(({ decision, count }) => `${decision} ${count}`).join(', ');
  return `Last ${days} days - median review ${medianReviewHours ?? '-'} h; decisions ${counted || 'none'}`;
}

/** The terms of the merchant programme, with those that the staff can change. */
export function Settings() {
  const act = useAct();
  const figures = useQuery(reviewFigures);
  const stored = useRead(programmeSettings);
  const times = useRestaurantTimes(stored.data?.restaurantOrdering);
  const sending = { busy: act.pending || times.save.busy };
  const save = <Name extends keyof SettingValues>(name: Name, value: SettingValues[Name]) =>
    act.run({ send: () => saveProgrammeSetting(name, value), done: 'Saved.' });

  const target = useForm({ hours: '' }, { kinds: { hours: decimal } });
  const [mode, setMode] = useState<ReopeningMode>();
  const [retention, setRetention] = useState<string>();
  const targetHours = target.read('hours');

  return (
    <Card>
      <Section title="Merchant programme">
        {/* Stored settings are replaced only once they have been read. */}
        <DeskRead of={stored} errorTitle="Could not load the programme settings.">
          {(settings) => (
            <>
              <Note>{termsLine(settings)}</Note>
              <Note>{targetLine(settings)}</Note>
              <SendForm
                of={sending}
                label="Save"
                variant="secondary"
                form={target}
                onSend={() =>
                  save(
                    'verification_sla',
                    targetHours === undefined ? { enabled: false } : { enabled: true, targetHours },
                  )
                }
              >
                <TextInput label="Target hours (empty = none)" {...target.field('hours')} />
              </SendForm>
              <Note>{`Reopening after closure: ${settings.reopeningPolicy?.mode ?? 'NOT_SET'}`}</Note>
              <SendForm
                of={sending}
                label="Save"
                variant="secondary"
                ready={mode !== undefined}
                onSend={() => mode && save('reopening_policy', { mode })}
              >
                <Select
                  label="Reopening"
                  options={REOPENING}
                  value={mode ?? settings.reopeningPolicy?.mode ?? 'NOT_SET'}
                  onValueChange={setMode}
                />
              </SendForm>
              <SendForm
                of={sending}
                label="Save"
                variant="secondary"
                // The stored text isn't shown here, so an untouched box says nothing about it.
                ready={retention !== undefined}
                onSend={() =>
                  retention !== undefined &&
                  save('retention_policy', { configured: retention.trim() !== '', text: retention })
                }
              >
                <TextInput
                  label="Retention policy text (legal decision)"
                  value={retention ?? ''}
                  onChangeText={setRetention}
                />
              </SendForm>
              <RestaurantTimesForm of={times} busy={sending.busy} />
            </>
          )}
        </DeskRead>
        {figures.data && <Note>{figuresLine(figures.data)}</Note>}
        <FailedReadNotice of={figures} compact title="Could not load the review figures." />
        <OutcomeInSight of={[act, times.save]} />
      </Section>
    </Card>
  );
}
