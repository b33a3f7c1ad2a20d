import { useQuery, useQueryClient } from '@tanstack/react-query';
import {
  Button,
  ConfirmDialog,
  InlineAlert,
  LoadError,
  LoadingSkeleton,
  Stack,
  TextInput,
} from '@vemora/ui';
import { useState } from 'react';
import {
  type AdvertisingBillingPolicy,
  getAdvertisingBilling,
  setAdvertisingBillingPolicy,
} from '../../../api/advertising';
import { errText } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { BillingForm } from './BillingForm';
import { BillingStatus } from './BillingStatus';
import { type BillingDraft, draftFrom, EMPTY_DRAFT, policyFrom, policySummary } from './decisions';
import { PrepaidBalances } from './PrepaidBalances';
import { currentPolicyId, type ReviewedRules, stillCurrent } from './reviewedRules';

/** By which rules sponsored results are charged, for the platform or for one city. */
export function AdBilling() {
  const queries = useQueryClient();
  const [city, setCity] = useState('');
  const scope = city.trim();
  const key = ['ad-billing', scope];
  const billing = useQuery({
    queryKey: key,
    queryFn: () => getAdvertisingBilling(scope || undefined),
  });

  const [reviewed, setReviewed] = useState<ReviewedRules>();
  const [draft, setDraft] = useState<BillingDraft>(EMPTY_DRAFT);
  const [pending, setPending] = useState<AdvertisingBillingPolicy>();
  const [rulesChanged, setRulesChanged] = useState(false);
  const save = useWrite({
    send: setAdvertisingBillingPolicy,
    done: 'Saved as a new version; the previous one is kept.',
    failed: 'The change failed.',
    refresh: ['ad-billing', 'ad-accounts'],
    refreshAlways: true,
  });

  const changeCity = (typed: string) => {
    setCity(typed);
    setReviewed(undefined);
    setPending(undefined);
    setDraft(EMPTY_DRAFT);
  };
  const beginEdit = () => {
    setDraft(draftFrom(billing.data?.policy));
    setReviewed({ scope, policyId: currentPolicyId(billing) });
    setRulesChanged(false);
  };
  const review = () => setPending(policyFrom(draft, scope));
  const confirm = async () => {
    if (!pending) return;
    // Asked of the cache itself: at a press, the screen may be a moment behind it.
    const current = stillCurrent(reviewed, scope, queries.getQueryState(key));
    setRulesChanged(!current);
    const saved = current && (await save.run(pending));
    setPending(undefined);
    if (saved) setReviewed(undefined);
  };

  const current = stillCurrent(reviewed, scope, billing);
  const mayEdit = billing.isSuccess && !billing.isFetching && !save.busy;
  // A refusal with a city may be about its id, which is perhaps still being typed.
  const mayChooseCity = !billing.isError || scope !== '';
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
      {billing.isError ? (
        <InlineAlert tone="alert">
          {errText(billing.error, 'Only Operations administrators can manage advertising billing.')}
        </InlineAlert>
      ) : (
        <>
          {billing.data && <BillingStatus billing={billing.data} />}
          {billing.isFetching && <LoadingSkeleton rows={2} />}
          {!billing.data && billing.isPaused && (
            <LoadError compact onRetry={() => billing.refetch()} />
          )}
          <Button variant="secondary" disabled={!mayEdit} onPress={beginEdit}>
            Review current rules and edit
          </Button>
          {reviewed && !current && (
            <InlineAlert tone="alert">
              Rules changed or are being refreshed. Review the current rules before saving.
            </InlineAlert>
          )}
          {current && (
            <BillingForm draft={draft} onChange={setDraft} busy={save.busy} onSave={review} />
          )}
          <PrepaidBalances />
        </>
      )}
      {rulesChanged ? (
        <InlineAlert tone="alert">Rules changed. Review them again.</InlineAlert>
      ) : (
        <Outcome of={save} />
      )}
      {pending && (
        <ConfirmDialog
          open
          title="Save a new billing version?"
          body={policySummary(pending)}
          busy={save.busy}
          onConfirm={confirm}
          onCancel={() => setPending(undefined)}
        />
      )}
    </Stack>
  );
}
