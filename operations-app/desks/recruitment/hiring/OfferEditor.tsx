import { Button, Card, Grid, InlineAlert, Section, Select, TextInput } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { amountText, day } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { Act } from '../applications/useAct';
import { recruitmentApplication } from '../queries';
import { currentOffer, OFFER_PERIODS } from './hiringWords';

interface Props {
  d: RecruitmentApplication;
  act: Act;
  onDone: () => void;
}

function termsOf(d: RecruitmentApplication) {
  const offer = currentOffer(d);
  return {
    jobTitle: offer?.jobTitle ?? d.vacancy?.title ?? '',
    startDate: offer?.startDate?.slice(0, 10) ?? '',
    amount: offer?.compensationAmount ?? '',
    currency: offer?.compensationCurrency ?? 'UGX',
    period: offer?.compensationPeriod ?? 'MONTH',
    terms: offer?.terms ?? '',
  };
}

/** Writes the terms that the CEO approves and the candidate receives. */
export function OfferEditor({ d, act, onDone }: Props) {
  const form = useForm(termsOf(d), {
    of: d.applicationId,
    kinds: { startDate: day, amount: amountText },
    // The first terms are long to write: a look at another offer must not cost them.
    draft: currentOffer(d) ? undefined : 'offer',
  });
  const giveUp = () => {
    form.reset();
    onDone();
  };
  const cancelsApproval = d.status !== 'FINAL_REVIEW';
  const { jobTitle, currency, period, terms } = form.values;
  const save = act.with({
    form,
    restsOn: asSeen(recruitmentApplication(d.applicationId), termsOf),
  });
  const send = async () => {
    const saved = await save.run(() =>
      recruitmentApi.saveOffer(d.applicationId, {
        expectedVersion: d.version,
        jobTitle,
        startDate: form.toSend('startDate', null),
        compensationAmount: form.toSend('amount', null),
        compensationCurrency: currency,
        compensationPeriod: period,
        terms,
      }),
    );
    if (saved) onDone();
  };
  return (
    <Card elevation="flat">
      <Section title="Offer terms">
        {cancelsApproval && (
          <InlineAlert tone="warning" title="Changing the terms cancels the approval.">
            This offer has already gone to the CEO. Saving new terms makes a new version, cancels
            the recommendation and any approval, and returns the application to final review, where
            it needs a new recommendation and a new approval.
          </InlineAlert>
        )}
        <SendForm
          of={save}
          label={cancelsApproval ? 'Save new terms and cancel the approval' : 'Save the offer'}
          spins
          onSend={send}
          beside={
            <Button variant="secondary" disabled={save.busy} onPress={giveUp}>
              Cancel
            </Button>
          }
        >
          <Grid minColumnWidth={220}>
            <TextInput label="Position offered" {...form.field('jobTitle')} />
            <TextInput label="Start date (YYYY-MM-DD, optional)" {...form.field('startDate')} />
            <TextInput label="Amount (optional)" {...form.field('amount')} />
            <TextInput label="Currency" maxLength={3} {...form.field('currency')} />
            <Select label="Per" options={OFFER_PERIODS} {...form.choice('period')} />
          </Grid>
          <TextInput
            label="Terms (the CEO approves this text, and the candidate receives it)"
            multiline
            {...form.field('terms')}
          />
        </SendForm>
      </Section>
    </Card>
  );
}
