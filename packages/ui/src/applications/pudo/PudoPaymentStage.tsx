import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { FacilityCompany, SavedPayoutAccount } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { listed } from '../../onboarding/form/boundFields';
import { type FormFields, string } from '../../onboarding/form/formValues';
import { PayoutFields } from '../../onboarding/payout/PayoutFields';
import { describePayout } from '../../onboarding/payout/payoutAccounts';
import type { CompanyCalls } from '../company/companyCalls';
import type { ChosenPoint } from './chosenPoint';
import { pudoFacilities } from './pudoDraft';
import type { AccountRemoval } from './useAccountRemoval';

const ARRANGEMENTS = [
  { value: 'SHARED', label: 'One account for all pickup points' },
  { value: 'PER_FACILITY', label: 'Each pickup point has its own account' },
];

interface Props {
  form: FormFields;
  view: FacilityCompany | null | undefined;
  /** Pickup points are added to a company that stands, which has settled how it is paid. */
  isAddition: boolean;
  arrangement: string;
  chooser: ReactNode;
  chosen: ChosenPoint | undefined;
  calls: CompanyCalls;
  removal: AccountRemoval;
}

/** Where the company's money goes. Accounts of the way that wasn't chosen have to go first. */
export function PudoPaymentStage({
  form,
  view,
  isAddition,
  arrangement,
  chooser,
  chosen,
  calls,
  removal,
}: Props) {
  const isShared = arrangement === 'SHARED';
  const isSeparate = arrangement === 'PER_FACILITY';
  const shared = view?.sharedPayoutAccounts ?? [];
  const keys = pudoFacilities(form.values).map(({ key }) => key);
  const hasSeparate = view?.facilities?.some(
    ({ key, payoutAccounts }) => keys.includes(key) && payoutAccounts?.length > 0,
  );
  // What is typed for one point stays while somebody looks at another.
  const [opened, setOpened] = useState<readonly ChosenPoint[]>([]);
  if (chosen && !opened.some(({ key }) => key === chosen.key)) setOpened([...opened, chosen]);
  return (
    <Stack>
      {!isAddition && (
        <ChoiceChips
          label="Where should Vemora send your money?"
          options={ARRANGEMENTS}
          value={listed(ARRANGEMENTS, arrangement)}
          onChange={(choice) => form.set('payoutArrangement', choice)}
          testID="hco-payout-arrangement"
        />
      )}
      {isShared && isAddition && (
        <InlineAlert>Your existing shared payment account will be used.</InlineAlert>
      )}
      {isShared && !isAddition && (
        <PayoutFields
          required
          accounts={shared}
          onAdd={(account) => calls.addPayout(account)}
          onRemove={calls.removePayout}
          testID="hco-payout-shared"
        />
      )}
      {!isShared && (
        <AccountsInTheWay accounts={shared} removal={removal}>
          Remove the shared account before using separate accounts.
        </AccountsInTheWay>
      )}
      {(isSeparate || hasSeparate) && (
        <>
          {chooser}
          {opened.map((point) => {
            const isChosen = point.key === chosen?.key;
            return (
              <View key={point.key} style={{ display: isChosen ? 'contents' : 'none' }}>
                <PointAccount
                  chosen={isChosen ? chosen : point}
                  {...{ isSeparate, calls, removal }}
                />
              </View>
            );
          })}
        </>
      )}
      {removal.error && <InlineAlert tone="alert">{removal.error}</InlineAlert>}
    </Stack>
  );
}

interface PointProps extends Pick<Props, 'calls' | 'removal'> {
  chosen: ChosenPoint;
  isSeparate: boolean;
}

function PointAccount({ chosen, isSeparate, calls, removal }: PointProps) {
  const { position, key, saved, form } = chosen;
  const accounts = saved?.payoutAccounts ?? [];
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">
        {string(form.values.facilityName) || `Pickup point ${position + 1}`}
      </ThemedText>
      {!isSeparate && (
        <AccountsInTheWay accounts={accounts} removal={removal}>
          Remove this separate account before using one shared account.
        </AccountsInTheWay>
      )}
      {isSeparate && !key && (
        <InlineAlert>Save this pickup point before adding its account.</InlineAlert>
      )}
      {isSeparate && !!key && (
        <PayoutFields
          required
          accounts={accounts}
          onAdd={(account) => calls.addPayout(account, key)}
          onRemove={calls.removePayout}
          testID={`hco-fac-${position}-payout`}
        />
      )}
    </Stack>
  );
}

interface InTheWayProps {
  accounts: readonly SavedPayoutAccount[];
  removal: AccountRemoval;
  /** Why they have to go. */
  children: string;
}

function AccountsInTheWay({ accounts, removal, children }: InTheWayProps) {
  if (accounts.length === 0) return null;
  return (
    <Stack gap={3}>
      <InlineAlert tone="alert">{children}</InlineAlert>
      {accounts.map((account) => (
        <Row key={account.id} wrap justify="space-between">
          <ThemedText style={{ flexShrink: 1 }}>{describePayout(account)}</ThemedText>
          <Button
            variant="secondary"
            disabled={removal.busy}
            onPress={() => removal.remove(account.id)}
          >
            Remove this account
          </Button>
        </Row>
      ))}
    </Stack>
  );
}
