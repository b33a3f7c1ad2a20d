import { Card, Grid, Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { WriteOutcome } from '../../../desk-kit/outcome/outcome';
import { isSettled } from '../../../desk-kit/read/isSettled';

interface Props {
  /** The read of the versions there are. */
  after: { isSuccess: boolean; fetchStatus: 'fetching' | 'paused' | 'idle' };
  of: { busy: boolean; outcome?: WriteOutcome; form?: SentForm };
  /** Asks for the confirmation. */
  onSave: () => void;
  hint?: string;
  /** The fields. */
  children: ReactNode;
}

/** The form of a rule's next version, there only while the versions before it are known. */
export const NewVersionCard = ({
  after,
  of: { busy, form, outcome },
  onSave,
  hint,
  children,
}: Props) => (
  <>
    <KeepsRoom away={!isSettled(after)}>
      {isSettled(after) && (
        <Card>
          <Section title="Add a new version" description={hint}>
            <SendForm of={{ busy, form }} label="Save new version" onSend={onSave}>
              <Grid minColumnWidth={240} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
                {children}
              </Grid>
            </SendForm>
          </Section>
        </Card>
      )}
    </KeepsRoom>
    {/* The card goes while the versions are read again, as after a success. */}
    <Outcome of={{ outcome, form }} untilTyped />
  </>
);
