import { useState } from 'react';
import { Button } from '../../components/Button';
import { type AskedCode, askForCode } from '../authScreen/askForCode';
import { CodeEntry } from '../authScreen/CodeEntry';
import { secondsFromNow } from '../authScreen/useCountdown';
import { securitySettingsApi } from '../securitySettingsApi';
import { ContactRow } from './ContactRow';
import type { Panel } from './panels';
import type { RowProps } from './Row';
import { useOverviewRefresh } from './securityOverview';
import { useChange } from './useChange';

const SHORTEST_ADDRESS = 5;

const PURPOSES = {
  change: {
    explanation:
      "We'll send a code to the new address. Your current one stays in place until the new one is verified, and we'll let the old one know it changed. Your other devices will be signed out.",
    done: 'Email updated and verified.',
    send: securitySettingsApi.sendContactCode,
    confirm: securitySettingsApi.confirmContact,
  },
  add: {
    explanation:
      "We'll send a code to the address. It is added only after it's verified, and we'll let your current contacts know. A contact can belong to only one Vemora account.",
    done: 'Email added and verified.',
    send: securitySettingsApi.sendAddContactCode,
    confirm: securitySettingsApi.addContact,
  },
};

interface Props extends Pick<RowProps, 'icon' | 'title' | 'subtitle' | 'trailing'> {
  /** "change" replaces the account's address; "add" puts another beside it. */
  purpose: keyof typeof PURPOSES;
  fieldLabel: string;
  panel: Panel;
}

/** Takes a new e-mail address, once a code that was sent there has come back. */
export function EmailRow({ purpose, fieldLabel, ...row }: Props) {
  const { explanation, done, send, confirm } = PURPOSES[purpose];
  const [typed, setTyped] = useState('');
  /** The address whose code waits to be typed, and when a new one may be asked for. */
  const [sent, setSent] = useState<AskedCode & { address: string }>();
  const [checking, setChecking] = useState(false);
  const { busy, outcome, setOutcome, change, attempt } = useChange();
  const refresh = useOverviewRefresh();

  const sendCode = async (address: string) => {
    const { resendAfterSeconds } = await send('EMAIL', address);
    setSent({ address, resendAt: secondsFromNow(resendAfterSeconds) });
  };

  const verify = async (address: string, code: string) => {
    await attempt(() => confirm('EMAIL', address, code));
    setSent(undefined);
    setTyped('');
    setOutcome({ tone: 'info', text: done });
    refresh();
  };

  const address = typed.trim();
  const maySend = address.length >= SHORTEST_ADDRESS && !busy;
  const begin = () =>
    change(async () => setSent({ address, ...(await askForCode(() => send('EMAIL', address))) }));

  return (
    <ContactRow
      {...row}
      explanation={explanation}
      outcome={outcome}
      field={{
        label: fieldLabel,
        placeholder: 'name@example.com',
        keyboardType: 'email-address',
        autoComplete: 'email',
        value: typed,
        onChangeText: setTyped,
        editable: !sent && !busy,
        onSubmitEditing: () => {
          if (maySend && !sent) begin();
        },
      }}
    >
      {sent ? (
        <>
          <CodeEntry
            testID={`security-email-${purpose}`}
            label="Code sent to the new address"
            sentMessage="Code sent"
            isUncertain={sent.isUncertain}
            resendAt={sent.resendAt}
            onResend={() => sendCode(sent.address)}
            onVerify={(code) => verify(sent.address, code)}
            onBusyChange={setChecking}
          />
          <Button
            size="sm"
            variant="secondary"
            disabled={checking}
            onPress={() => setSent(undefined)}
          >
            Use a different address
          </Button>
        </>
      ) : (
        <Button variant="secondary" loading={busy} disabled={!maySend} onPress={begin}>
          Send code
        </Button>
      )}
    </ContactRow>
  );
}
