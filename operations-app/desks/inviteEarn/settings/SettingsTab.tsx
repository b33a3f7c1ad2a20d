import { Card, InlineAlert, Section } from '@vemora/ui';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { inviteEarnSettings } from '../queries';
import { ProgrammeCard } from './ProgrammeCard';
import { rateHistoryLine } from './rateWords';
import { useSettingsWrite } from './useSettingsWrite';

const PAYOUT_RULES =
  'Withdrawals use the platform payout rules for everyone: minimum UGX 5,000, a UGX 999 fee below UGX 500,000 (free from UGX 500,000), one request per Uganda day, approved automatically. There is no per-order commission cap.';

/** The rules of both programmes, and what they pay. */
export function SettingsTab() {
  const write = useSettingsWrite();
  return (
    <DeskRead
      of={useRead(inviteEarnSettings)}
      loading="Loading…"
      errorTitle="Could not load the settings."
    >
      {({ programmes, rateHistory }) => (
        <>
          <InlineAlert tone="info">{PAYOUT_RULES}</InlineAlert>
          {programmes.map((settings) => (
            <ProgrammeCard key={settings.programme} of={settings} write={write} />
          ))}
          <Card>
            <Section title="Rate history">
              <Lines
                variant="bodySmall"
                tone="muted"
                of={rateHistory.map(rateHistoryLine)}
                none="None yet."
              />
            </Section>
          </Card>
        </>
      )}
    </DeskRead>
  );
}
