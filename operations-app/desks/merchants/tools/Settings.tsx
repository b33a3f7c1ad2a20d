import { useQuery } from '@tanstack/react-query';
import { Card, Section, Select, TextInput } from '@vemora/ui';
import {
  type ProgrammeSettings,
  type ReopeningMode,
  type ReviewFigures,
  type SettingValues,
  saveProgrammeSetting,
} from '../../../api/merchants/merchantTools';
import type { Replaces, StillSo } from '../../../api/request';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { programmeSettings, reviewFigures } from '../queries';
import { type Action, useAct } from '../useAct';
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
  const act = useAct<StillSo>();
  const figures = useQuery(reviewFigures);
  const stored = useRead(programmeSettings);
  const times = useRestaurantTimes(stored.data?.restaurantOrdering);
  const sending = { busy: act.pending || times.save.busy };
  const saving = <Name extends keyof SettingValues>(
    name: Name,
    value: () => SettingValues[Name],
    replaces?: Replaces,
  ): Action<StillSo> => ({
    send: (still) => saveProgrammeSetting(name, value(), replaces ?? still),
    done: 'Saved.',
  });

  const target = useForm({ hours: '' }, { kinds: { hours: decimal } });
  const saveTarget = act.with({
    form: target,
    restsOn: asSeen(programmeSettings, ({ verificationSla }) => verificationSla),
  });
  const reopening = useForm({ mode: stored.data?.reopeningPolicy?.mode ?? 'NOT_SET' });
  const saveReopening = act.with({
    form: reopening,
    restsOn: asSeen(programmeSettings, ({ reopeningPolicy }) => reopeningPolicy),
  });
  const retention = useForm({ text: '' });
  const { text } = retention.values;
  const saveRetention = act.with({ form: retention });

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
                  saveTarget.run(
                    saving('verification_sla', () => {
                      const targetHours = target.toSend('hours');
                      return targetHours === undefined
                        ? { enabled: false }
                        : { enabled: true, targetHours };
                    }),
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
                form={reopening}
                ready={'mode' in reopening.touched}
                onSend={() => saveReopening.run(saving('reopening_policy', () => reopening.values))}
              >
                <Select label="Reopening" options={REOPENING} {...reopening.choice('mode')} />
              </SendForm>
              <SendForm
                of={sending}
                label="Save"
                variant="secondary"
                // The stored text isn't shown here, so an untouched box says nothing about it.
                form={retention}
                ready={'text' in retention.touched}
                onSend={() =>
                  saveRetention.run(
                    saving(
                      'retention_policy',
                      () => ({ configured: text.trim() !== '', text }),
                      // The stored text is told nowhere, so there is nothing to look at.
                      'one value',
                    ),
                  )
                }
              >
                <TextInput
                  label="Retention policy text (legal decision)"
                  {...retention.field('text')}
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
