import { useQuery } from '@tanstack/react-query';
import { Card, Section, Select, TextInput } from '@vemora/ui';
import {
  type ProgrammeSettings,
  type ReopeningMode,
  type ReviewFigures,
  type SettingValues,
  saveProgrammeSetting,
} from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { programmeSettings, reviewFigures } from '../queries';
import { type Act, useAct } from '../useAct';
import { RestaurantTimesForm } from './RestaurantTimesForm';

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

/** One of the settings. They are saved one at a time. */
function settingOf<Name extends keyof SettingValues>(
  act: Act<StillSo>,
  name: Name,
  form: SentForm,
  value: () => SettingValues[Name],
  see: (settings: ProgrammeSettings) => unknown,
) {
  const save = act.with({ form, restsOn: asSeen(programmeSettings, see) });
  const send = (still: StillSo) => saveProgrammeSetting(name, value(), still);
  return { ...save, run: () => save.run({ send, done: 'Saved.' }) };
}

/** The terms of the merchant programme, with those that the staff can change. */
export function Settings() {
  const figures = useQuery(reviewFigures);
  const stored = useRead(programmeSettings);
  const act = useAct<StillSo>();
  const target = useForm({ hours: '' }, { kinds: { hours: decimal } });
  const saveTarget = settingOf(
    act,
    'verification_sla',
    target,
    () => {
      const targetHours = target.toSend('hours');
      return targetHours === undefined ? { enabled: false } : { enabled: true, targetHours };
    },
    ({ verificationSla }) => verificationSla,
  );
  const reopening = useForm({ mode: stored.data?.reopeningPolicy?.mode ?? 'NOT_SET' });
  const saveReopening = settingOf(
    act,
    'reopening_policy',
    reopening,
    () => reopening.values,
    ({ reopeningPolicy }) => reopeningPolicy,
  );
  const retention = useForm({ text: '' });
  const { text } = retention.values;
  const saveRetention = settingOf(
    act,
    'retention_policy',
    retention,
    () => ({ configured: text.trim() !== '', text }),
    // The stored text is told nowhere, so there is nothing to compare.
    () => null,
  );

  return (
    <Card>
      <Section title="Merchant programme">
        {/* Stored settings are replaced only once they have been read. */}
        <DeskRead of={stored} errorTitle="Could not load the programme settings.">
          {(settings) => (
            <>
              <Note>{termsLine(settings)}</Note>
              <Note>{targetLine(settings)}</Note>
              <SendForm of={saveTarget} label="Save" variant="secondary">
                <TextInput label="Target hours (empty = none)" {...target.field('hours')} />
              </SendForm>
              <Note>{`Reopening after closure: ${settings.reopeningPolicy?.mode ?? 'NOT_SET'}`}</Note>
              <SendForm
                of={saveReopening}
                label="Save"
                variant="secondary"
                ready={'mode' in reopening.touched}
              >
                <Select label="Reopening" options={REOPENING} {...reopening.choice('mode')} />
              </SendForm>
              <SendForm
                of={saveRetention}
                label="Save"
                variant="secondary"
                // The stored text isn't shown here, so an untouched box says nothing about it.
                ready={'text' in retention.touched}
              >
                <TextInput
                  label="Retention policy text (legal decision)"
                  {...retention.field('text')}
                />
              </SendForm>
              <RestaurantTimesForm of={settings.restaurantOrdering} act={act} />
            </>
          )}
        </DeskRead>
        {figures.data && <Note>{figuresLine(figures.data)}</Note>}
        <FailedReadNotice of={figures} compact title="Could not load the review figures." />
      </Section>
    </Card>
  );
}
