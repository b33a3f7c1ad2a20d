import { ChoiceChips } from '../../../account/authScreen/ChoiceChips';
import { InlineAlert } from '../../../components/InlineAlert';
import { ThemedText } from '../../../components/Text';
import { Stack } from '../../../layout/Arrange';
import { listed } from '../../form/boundFields';
import { string } from '../../form/formValues';
import { PayoutFields } from '../../payout/PayoutFields';
import { locationsOf } from '../draft/draft';
import type { StepProps } from '../useRegistration';
import { Problem } from './Problem';

const ARRANGEMENTS = [
  { value: 'SHARED', label: 'Use the business payout account' },
  { value: 'PER_MERCHANT', label: 'Use a location payout account' },
];

/** How the business is paid. */
export function PayoutStep({ registration, options }: StepProps) {
  const { draft, application, chooseArrangement, addPayout, removePayout } = registration;
  const { payoutArrangement } = draft;
  const methods = options.merchantPayoutMethods ?? [];
  const places = locationsOf(draft);
  const { sharedPayoutAccounts = [], merchants = [] } = application.company ?? {};
  return (
    <Stack>
      <Problem of={registration} />
      {methods.length === 0 && (
        <InlineAlert tone="alert">
          No payout method is currently available. Try again later.
        </InlineAlert>
      )}
      {(places.length > 1 || payoutArrangement === 'PER_MERCHANT') && (
        <ChoiceChips
          label="Payout arrangement"
          options={ARRANGEMENTS}
          value={listed(ARRANGEMENTS, payoutArrangement)}
          onChange={chooseArrangement}
          testID="co-payout-arrangement"
        />
      )}
      {payoutArrangement === 'SHARED' && (
        <PayoutFields
          required
          accounts={sharedPayoutAccounts}
          methods={methods}
          onAdd={(account) => addPayout(account)}
          onRemove={removePayout}
          testID="co-payout-shared"
        />
      )}
      {payoutArrangement === 'PER_MERCHANT' &&
        places.map(({ key, tradeName }, index) => (
          <Stack key={key} gap={2}>
            <ThemedText variant="label">{string(tradeName) || `Location ${index + 1}`}</ThemedText>
            <PayoutFields
              required
              accounts={merchants.find((place) => place.key === key)?.payoutAccounts ?? []}
              methods={methods}
              onAdd={(account) => addPayout(account, key)}
              onRemove={removePayout}
              testID={`co-merchant-${index}-payout`}
            />
          </Stack>
        ))}
    </Stack>
  );
}
