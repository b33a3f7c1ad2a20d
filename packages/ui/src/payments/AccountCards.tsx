import { useState } from 'react';
import { View } from 'react-native';
import { Badge } from '../components/Badge';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { ConfirmButton } from '../components/ConfirmDialog';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Row, Stack } from '../layout/Arrange';
import { enoughOfANumber } from './accountDraft';
import {
  describeAccount,
  type FinancialAccount,
  type FinancialAccountsApi,
} from './financialAccount';
import type { AccountList } from './useAccountList';

const VERIFICATION_WORDS = {
  VERIFIED: 'Verified',
  UNVERIFIED: 'Not yet verified',
  NOT_AVAILABLE: 'Cannot be verified yet',
};

interface Props extends Pick<AccountList, 'busy' | 'act'> {
  api: FinancialAccountsApi;
  accounts: readonly FinancialAccount[];
  payout: boolean;
  codeRequired: boolean;
}

export function AccountCards({ accounts, ...rest }: Props) {
  const [changing, setChanging] = useState<string>();
  return accounts.map((account) => (
    <AccountCard
      key={account.id}
      {...rest}
      account={account}
      changing={changing === account.id}
      onChanging={(open) => setChanging(open ? account.id : undefined)}
    />
  ));
}

interface CardProps extends Omit<Props, 'accounts'> {
  account: FinancialAccount;
  /** Its number is being changed. */
  changing: boolean;
  onChanging: (open: boolean) => void;
}

function AccountCard({ account, payout, codeRequired, ...actions }: CardProps) {
  const { id, isDefault, accountHolderName, verification } = account;
  const defaultWord = payout ? 'Default' : 'Preferred';
  return (
    <Card testID={`financial-account-${id}`}>
      <Stack gap={2}>
        <Row wrap gap={2}>
          <ThemedText variant="subheading">{describeAccount(account)}</ThemedText>
          {isDefault && (
            <Badge tone="healthy">{codeRequired ? 'Payout account' : defaultWord}</Badge>
          )}
          {!codeRequired && (
            <Badge tone={verification.status === 'VERIFIED' ? 'healthy' : 'neutral'}>
              {VERIFICATION_WORDS[verification.status]}
            </Badge>
          )}
        </Row>
        {accountHolderName ? <ThemedText tone="muted">{accountHolderName}</ThemedText> : null}
        {!codeRequired && <ThemedText tone="muted">{verification.basis}</ThemedText>}
        {/* The account that payouts go to can only be replaced by another. */}
        {!(isDefault && payout) && <Actions {...{ account, payout, codeRequired }} {...actions} />}
      </Stack>
    </Card>
  );
}

function Actions(props: CardProps) {
  const { account, api, payout, codeRequired, busy, act, changing, onChanging } = props;
  const { id } = account;
  const canChange = !payout && account.accountType === 'MOBILE_MONEY' && api.replace !== undefined;
  const saveNumber = (msisdn: string) =>
    act(async () => {
      const provider = account.provider || 'MTN';
      await api.replace?.(id, { accountType: 'MOBILE_MONEY', provider, msisdn });
      onChanging(false);
    });
  return (
    <>
      <Row wrap gap={2}>
        {!account.isDefault && !codeRequired && (
          <Button
            variant="secondary"
            disabled={busy}
            onPress={() => act(() => api.setDefault(id))}
            testID={`financial-account-default-${id}`}
          >
            {payout ? 'Send money here' : 'Use this number'}
          </Button>
        )}
        {canChange && (
          <Button
            variant="secondary"
            disabled={busy}
            onPress={() => onChanging(!changing)}
            testID={`financial-account-change-${id}`}
          >
            {changing ? 'Cancel' : 'Change number'}
          </Button>
        )}
        <ConfirmButton
          variant="danger"
          disabled={busy}
          confirm={{
            title: 'Remove this account?',
            body: `${describeAccount(account)} will no longer be offered when you pay. Past payments are not changed.`,
            confirmLabel: 'Remove',
          }}
          onPress={() => act(() => api.remove(id))}
          testID={`financial-account-remove-${id}`}
        >
          Remove
        </ConfirmButton>
      </Row>
      {changing && canChange && <NewNumber id={id} busy={busy} save={saveNumber} />}
    </>
  );
}

interface NewNumberProps {
  id: string;
  busy: boolean;
  save: (number: string) => void;
}

function NewNumber({ id, busy, save }: NewNumberProps) {
  const [number, setNumber] = useState('');
  return (
    <View style={{ gap: 8 }}>
      <TextInput
        label="New Mobile Money number"
        keyboardType="phone-pad"
        value={number}
        onChangeText={setNumber}
        testID={`financial-account-new-number-${id}`}
      />
      <Button
        disabled={busy || !enoughOfANumber(number)}
        onPress={() => save(number.trim())}
        testID={`financial-account-save-number-${id}`}
      >
        Save new number
      </Button>
    </View>
  );
}
