import { Fragment, useState } from 'react';
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { ConfirmDialog } from '../../components/ConfirmDialog';
import { ThemedText } from '../../components/Text';
import { type DeviceSession, securitySettingsApi } from '../securitySettingsApi';
import { deviceIcon, deviceSubtitle, deviceTitle } from './deviceTexts';
import { OutcomeAlert } from './OutcomeAlert';
import type { Panel } from './panels';
import { Row } from './Row';
import { Divider, Section } from './Section';
import { useOverviewRefresh } from './securityOverview';
import { useChange } from './useChange';

const SHOWN_WHILE_CLOSED = 2;

const otherDevices = (count: number) => `${count} other device${count === 1 ? '' : 's'}`;

interface Props {
  sessions: DeviceSession[];
  /** When the list was read, in milliseconds. */
  readAt: number;
  panel: Panel;
}

export function DevicesSection({ sessions, readAt, panel: { open, setOpen } }: Props) {
  const [asking, setAsking] = useState(false);
  const { busy, outcome, change } = useChange();
  const refresh = useOverviewRefresh();
  const others = sessions.filter(({ current }) => !current).length;

  const signOut = (id: string) =>
    change(
      async () => {
        await securitySettingsApi.revokeSession(id);
        refresh((known) => ({ sessions: known.sessions.filter((session) => session.id !== id) }));
      },
      () => 'That device was signed out.',
    );

  const signOutOthers = async () => {
    await change(
      async () => {
        const answer = await securitySettingsApi.signOutOthers();
        refresh((known) => ({ sessions: known.sessions.filter(({ current }) => current) }));
        return answer;
      },
      (answer) => {
        const signedOut = answer?.signedOut ?? others;
        return `${otherDevices(signedOut)} ${signedOut === 1 ? 'was' : 'were'} signed out.`;
      },
    );
    setAsking(false);
  };

  return (
    <Section title="Your devices">
      {(open ? sessions : sessions.slice(0, SHOWN_WHILE_CLOSED)).map((session, index) => (
        <Fragment key={session.id}>
          {index > 0 && <Divider />}
          <Row
            icon={deviceIcon(session.platform)}
            title={deviceTitle(session)}
            subtitle={deviceSubtitle(session, readAt)}
            trailing={
              session.current ? (
                <Badge tone="healthy">Current</Badge>
              ) : (
                <Button
                  size="sm"
                  variant="secondary"
                  disabled={busy}
                  onPress={() => signOut(session.id)}
                >
                  Sign out
                </Button>
              )
            }
          />
        </Fragment>
      ))}
      <Divider />
      <Row
        muted
        icon="settings"
        title={open ? 'Show fewer devices' : 'Manage devices'}
        subtitle={open ? undefined : 'See, remove or sign out from your devices'}
        chevron={open ? 'down' : 'right'}
        onPress={() => setOpen(!open)}
      />
      {open && others > 0 && (
        <Button variant="secondary" icon="sign-out" disabled={busy} onPress={() => setAsking(true)}>
          Sign out of all other devices
        </Button>
      )}
      {open && others === 0 && (
        <ThemedText variant="bodySmall" tone="muted">
          You're only signed in on this device.
        </ThemedText>
      )}
      <OutcomeAlert outcome={outcome} />
      <ConfirmDialog
        open={asking}
        title="Sign out of all other devices?"
        body={`${otherDevices(others)} will be signed out and will need your password (or passkey) to sign in again. You stay signed in here.`}
        confirmLabel="Sign out other devices"
        confirmVariant="danger"
        busy={busy}
        onConfirm={signOutOthers}
        onCancel={() => setAsking(false)}
      />
    </Section>
  );
}
