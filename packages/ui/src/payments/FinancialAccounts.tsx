/*
 * Shows a person's saved accounts and a form for adding one, either for payouts or for paying. The
 * draft, the code and whether the form is open are kept here, while the list, its errors and the
 * busy state come from useAccountList. Adding, requesting a code and reading again all go through
 * that hook's act, which is also handed to the cards, so they share one busy state. Where a code
 * is required, it is requested first and then sent along with the details.
 */
import { useState } from 'react';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { AccountCards } from './AccountCards';
import { AccountDetailsFields } from './AccountDetailsFields';
import {
  accountDetails,
  clearedDraft,
  EMPTY_DRAFT,
  isChangeCode,
  validDetails,
} from './accountDraft';
import { ChangeCode } from './ChangeCode';
import { type FinancialAccountsApi, PAYOUT_NETWORKS } from './financialAccount';
import { useAccountList } from './useAccountList';

export interface FinancialAccountsProps {
  /**
   * Without requestChangeCode no code is asked for. A different object is treated as another
   * owner, whose list is read anew.
   */
  api: FinancialAccountsApi;
  /** "payout": where money is sent. "payment": saved numbers to pay with. */
  mode: 'payout' | 'payment';
  /** The mobile money networks on offer. */
  providers?: readonly string[];
  /**
   * Goes step by step: the form opens on request and only over a list that was read, a code is asked
   * for the details as they stand, and a failure drops it.
   */
  simplifiedPayout?: boolean;
}

const introduction = (payout: boolean, codeRequired: boolean): string => {
  if (!payout) return 'Save a number to pay faster.';
  return codeRequired
    ? 'Vemora sends every payout to this one account. To add or change it, enter the code we send to your registered email address. Changes are shown to Vemora Operations.'
    : 'Choose where Vemora sends your money.';
};

/** The accounts that a person's money goes to or comes from. */
export function FinancialAccounts({
  api,
  mode,
  providers = PAYOUT_NETWORKS,
  simplifiedPayout: simplified = false,
}: FinancialAccountsProps) {
  const payout = mode === 'payout';
  // In payment mode no code is asked for, even if the adapter could send one.
  const codeRequired = payout && api.requestChangeCode !== undefined;

  const [typed, setTyped] = useState(EMPTY_DRAFT);
  const [code, setCode] = useState('');
  const [sentTo, setSentTo] = useState<string>();
  const [formOpen, setFormOpen] = useState(false);
  // Both go together: step by step, a code without a known recipient does not count, and the field
  // for it is hidden.
  const forgetCode = () => {
    setCode('');
    setSentTo(undefined);
  };
  // The callback runs on a failure. Outside the step-by-step form the typed code is kept.
  const { accounts, loaded, error, busy, act } = useAccountList(api, () => {
    if (simplified) forgetCode();
  });

  // Bank accounts exist for payouts only, so in payment mode the draft counts as mobile money
  // whatever was chosen before.
  const draft = { ...typed, bank: payout && typed.bank };
  const valid = validDetails(draft, providers);
  // With 123456 typed but no code requested, this is true in the plain form and false step by
  // step.
  const codeGiven = isChangeCode(code) && (!simplified || sentTo !== undefined);
  const canAdd = valid && (!simplified || loaded) && (!codeRequired || codeGiven);
  const hasDefault = accounts?.some(({ isDefault }) => isDefault) === true;

  const add = () =>
    act(async () => {
      // Spreading false adds nothing, so the code property is absent when none is required. If the
      // call rejects, the lines below are skipped and the typed details stay for another try.
      await api.add({ ...accountDetails(draft), ...(codeRequired && { code: code.trim() }) });
      // Passed as an updater, it receives the current draft and keeps its network: after adding an
      // AIRTEL number, AIRTEL stays chosen and the phone is empty.
      setTyped(clearedDraft);
      forgetCode();
      setFormOpen(false);
    });
  const sendCode = () =>
    act(async () => {
      // Emptied before the request, so that an earlier code cannot be submitted in place of the
      // new one.
      setCode('');
      const sent = await api.requestChangeCode?.();
      setSentTo(sent?.sentTo);
    });

  const addLabel = hasDefault ? 'Change payout account' : 'Add payout account';
  return (
    <Stack gap={3}>
      <InlineAlert>{introduction(payout, codeRequired)}</InlineAlert>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {!accounts && !error && <ThemedText tone="muted">Loading…</ThemedText>}
      {accounts?.length === 0 && <ThemedText tone="muted">No saved numbers yet.</ThemedText>}
      {accounts && <AccountCards {...{ api, accounts, payout, codeRequired, busy, act }} />}

      {(simplified ? !loaded : !accounts && error) && (
        <Button variant="secondary" disabled={busy} onPress={() => act(async () => {})}>
          Check account again
        </Button>
      )}
      {simplified && loaded && !formOpen && (
        <Button block onPress={() => setFormOpen(true)}>
          {hasDefault ? 'Change where I receive money' : 'Add receiving account'}
        </Button>
      )}
      {(!simplified || (loaded && formOpen)) && (
        <Stack gap={3}>
          <ThemedText variant="heading">
            {codeRequired && hasDefault ? 'Change where money goes' : 'Add a number'}
          </ThemedText>
          <AccountDetailsFields
            {...{ draft, payout, providers, busy }}
            onChange={(changes) => {
              // Merges into the latest draft, so that two changes before a render do not undo each
              // other.
              setTyped((current) => ({ ...current, ...changes }));
              if (simplified) forgetCode();
            }}
          />
          {codeRequired && (
            <ChangeCode
              {...{ sentTo, code }}
              onCode={setCode}
              onSend={sendCode}
              canSend={!busy && valid && (!simplified || loaded)}
              locked={simplified && busy}
            />
          )}
          <Row wrap gap={2}>
            <Button disabled={busy || !canAdd} onPress={add} testID="financial-account-add">
              {codeRequired ? addLabel : 'Add account'}
            </Button>
            {simplified && (
              <Button
                variant="secondary"
                disabled={busy}
                onPress={() => {
                  // The typed details are kept and appear again when the form is next opened; only
                  // the code is dropped.
                  setFormOpen(false);
                  forgetCode();
                }}
              >
                Cancel
              </Button>
            )}
          </Row>
        </Stack>
      )}
    </Stack>
  );
}
