import { useEffect, useEffectEvent } from 'react';
import { Badge } from '../../components/Badge';
import { accountKitConfig } from '../accountKit';
import { googleReturnPending } from '../google/googleReturn';
import type { SecurityOverview } from '../securitySettingsApi';
import { ActivitySection } from './ActivitySection';
import { BiometricsRow } from './BiometricsRow';
import { ContactSection } from './ContactSection';
import { DevicesSection } from './DevicesSection';
import { GooglePanel } from './GooglePanel';
import { PanelRow } from './PanelBox';
import { usePanels } from './panels';
import { Section } from './Section';
import { TwoStepSection } from './TwoStepSection';

interface Props {
  overview: SecurityOverview;
  /** When the overview was read, in milliseconds. */
  readAt: number;
}

export function SecurityCards({ overview, readAt }: Props) {
  const { signIn, twoStep, sessions, contacts, extraContacts, recentActivity } = overview;
  const panel = usePanels();
  const google = panel('google');

  // Whoever was sent to Google from here finds the screen built anew. Only its open panel finishes the link.
  const openGoogle = useEffectEvent(() => google.setOpen(true));
  useEffect(() => {
    googleReturnPending(accountKitConfig().app).then((pending) => {
      if (pending) openGoogle();
    });
  }, []);

  return (
    <>
      <Section title="How you sign in">
        <PanelRow
          icon="globe"
          title="Google"
          subtitle={
            signIn.linked
              ? `${signIn.destination || 'Your Google account'} opens Vemora in every app`
              : 'No Google account is linked yet — link one to keep signing in'
          }
          trailing={
            <Badge tone={signIn.linked ? 'healthy' : 'alert'}>
              {signIn.linked ? 'Linked' : 'Not linked'}
            </Badge>
          }
          panel={google}
        >
          <GooglePanel knownAsLinked={signIn.linked} />
        </PanelRow>
        <BiometricsRow />
      </Section>
      <TwoStepSection twoStep={twoStep} panel={panel('twoStep')} />
      <DevicesSection sessions={sessions} readAt={readAt} panel={panel('devices')} />
      <ContactSection contacts={contacts} extraContacts={extraContacts} panel={panel} />
      <ActivitySection recent={recentActivity ?? []} panel={panel('activity')} />
    </>
  );
}
