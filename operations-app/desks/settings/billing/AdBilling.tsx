import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, LoadingSkeleton, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  type AdvertisingBilling,
  type AdvertisingBillingPolicy,
  setAdvertisingBillingPolicy,
} from '../../../api/settings/advertisingBilling';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReview } from '../../../desk-kit/decide/useReview';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { refusalOf } from '../refusalOf';
import { BillingForm } from './BillingForm';
import { BillingStatus } from './BillingStatus';
import { draftFrom, EMPTY_DRAFT, policyFrom, policySummary } from './decisions';
import { PrepaidBalances } from './PrepaidBalances';
import { adBilling } from './queries';

/** By which rules sponsored results are charged, for the platform or for one city. */
export function AdBilling() {
  const [city, setCity] = useState('');
  const scope = city.trim();
  const billing = useQuery(adBilling(scope));

  // The rules that stood there when editing began: only they may be replaced.
  const seen = {
    read: adBilling(scope),
    see: ({ policy }: AdvertisingBilling) => ({ policyId: policy?.policy_id ?? null }),
  };
  const review = useReview(seen);
  const form = useForm(EMPTY_DRAFT, { of: scope });
  const save = useDecision({
    ...seen,
    form,
    send: ({ choice }: { choice: AdvertisingBillingPolicy }, { still }) =>
      setAdvertisingBillingPolicy(choice, still),
    done: 'Saved as a new version; the previous one is kept.',
    failed: 'The change failed.',
    refresh: ['ad-billing', 'ad-accounts'],
  });

  const changeCity = (typed: string) => {
    setCity(typed);
    review.end();
  };
  const beginEdit = () => {
    form.fill(draftFrom(billing.data?.policy));
    review.begin();
  };

  const mayEdit = billing.isSuccess && !billing.isFetching && !save.busy;
  const refusal =
    billing.isError &&
    refusalOf(billing.error, 'Only Operations administrators can manage advertising billing.');
  // A refusal with a city may be about its id, which is perhaps still being typed.
  const mayChooseCity = !refusal || scope !== '';
  return (
    <Stack>
      {mayChooseCity && (
        <>
          <InlineAlert>
            Sponsored results are charged only for attributed sales, never for views or clicks, from
            the merchant's prepaid advertising balance (kept apart from sales and settlement). Until
            every decision below is approved and charges are on, no sponsored result is shown and
            nothing is charged.
          </InlineAlert>
          <TextInput
            label="City id (empty = platform default)"
            value={city}
            onChangeText={changeCity}
            autoCapitalize="none"
            autoCorrect={false}
          />
        </>
      )}
      {refusal ? (
        <InlineAlert tone="alert">{refusal}</InlineAlert>
      ) : (
        <>
          {billing.data && <BillingStatus billing={billing.data} />}
          {billing.isFetching && <LoadingSkeleton rows={2} />}
          <FailedReadNotice of={billing} compact title="Couldn't load the current rules" />
          <Button variant="secondary" disabled={!mayEdit} onPress={beginEdit}>
            Review current rules and edit
          </Button>
          {review.standing && review.standing !== 'unchanged' && (
            <InlineAlert tone="alert">
              Rules changed or are being refreshed. Review the current rules before saving.
            </InlineAlert>
          )}
          {review.standing === 'unchanged' && (
            <BillingForm
              form={form}
              busy={save.busy}
              onSave={() => save.open(policyFrom(form.values, scope))}
            />
          )}
          <PrepaidBalances />
          <Outcome of={save} />
        </>
      )}
      <DecisionDialog
        of={save}
        words={(policy) => ({ title: 'Save a new billing version?', body: policySummary(policy) })}
        changed="Rules changed. Review them again."
        onDone={review.end}
      />
    </Stack>
  );
}
