import { useState } from 'react';
import { Badge } from '../../components/Badge';
import { ConfirmDialog } from '../../components/ConfirmDialog';
import { askForCode } from '../authScreen/askForCode';
import { secondsFromNow } from '../authScreen/useCountdown';
import { type SecurityOverview, securitySettingsApi } from '../securitySettingsApi';
import { OutcomeAlert } from './OutcomeAlert';
import { PanelBox } from './PanelBox';
import type { Panel } from './panels';
import { Row } from './Row';
import { Section } from './Section';
import { SettingSwitch } from './SettingSwitch';
import { useOverviewRefresh } from './securityOverview';
import { type SentCode, TwoStepPanel } from './TwoStepPanel';
import { useChange } from './useChange';

interface Props {
  twoStep: SecurityOverview['twoStep'];
  panel: Panel;
}

export function TwoStepSection({ twoStep, panel }: Props) {
  const { enabled, destination, availableChannels = [] } = twoStep;
  const [chosen, setChosen] = useState<string>();
  const [sent, setSent] = useState<SentCode>();
  const [asking, setAsking] = useState(false);
  const { busy, outcome, change, attempt } = useChange();
  const refresh = useOverviewRefresh();

  const panelShown = panel.open && !enabled;
  const channel = availableChannels.find((one) => one === chosen) ?? availableChannels[0];

  const noteChange = (on: boolean) => {
    panel.setOpen(false);
    refresh((known) => ({ twoStep: { ...known.twoStep, enabled: on, destination: undefined } }));
  };

  const move = (on: boolean) => {
    if (!on && enabled) setAsking(true);
    else panel.setOpen(on);
  };

  const turnOff = async () => {
    await change(async () => {
      await securitySettingsApi.disableTwoStep();
      noteChange(false);
    });
    setAsking(false);
  };

  const sendCode = async (to: string) => {
    const { resendAfterSeconds } = await securitySettingsApi.sendTwoStepCode(to);
    setSent({ channel: to, resendAt: secondsFromNow(resendAfterSeconds) });
  };

  const verify = async (to: string, code: string) => {
    await attempt(() => securitySettingsApi.enableTwoStep(to, code));
    setSent(undefined);
    noteChange(true);
  };

  return (
    <Section title="Two-step verification">
      <Row
        icon="shield"
        title="Two-step verification"
        subtitle={
          enabled
            ? `On — codes go to ${destination || 'your verified contact'}`
            : 'Add another check when signing in'
        }
        trailing={
          <>
            {!enabled && <Badge>Optional</Badge>}
            <SettingSwitch
              label="Two-step verification"
              on={enabled || panel.open}
              onChange={move}
            />
          </>
        }
      />
      {panelShown ? (
        <PanelBox>
          <TwoStepPanel
            channels={availableChannels}
            channel={channel}
            onChoose={(next) => {
              setChosen(next);
              if (next !== channel) setSent(undefined);
            }}
            sent={sent?.channel === channel ? sent : undefined}
            sending={busy}
            onSend={(to) =>
              change(async () => {
                const asked = await askForCode(() => securitySettingsApi.sendTwoStepCode(to));
                setSent({ channel: to, ...asked });
              })
            }
            onResend={sendCode}
            onVerify={verify}
          />
          <OutcomeAlert outcome={outcome} />
        </PanelBox>
      ) : (
        <OutcomeAlert outcome={outcome} />
      )}
      <ConfirmDialog
        open={asking}
        title="Turn off two-step verification?"
        body="Signing in will need only your password (or a passkey). You can turn it back on at any time."
        confirmLabel="Turn off"
        busy={busy}
        onConfirm={turnOff}
        onCancel={() => setAsking(false)}
      />
    </Section>
  );
}
