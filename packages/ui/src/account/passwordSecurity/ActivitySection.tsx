import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { formatDateTime } from '../../format/format';
import { EmptyState } from '../../states/EmptyState';
import { Skeleton } from '../../states/Skeleton';
import { messageOf } from '../authScreen/messageOf';
import { type SecurityEvent, securitySettingsApi } from '../securitySettingsApi';
import { joinKnown } from './deviceTexts';
import { PanelRow } from './PanelBox';
import type { Panel } from './panels';
import { readFailure } from './readFailure';
import { Section } from './Section';
import { FAILED_SIGN_IN, securityEventLabel } from './securityEvents';

const EventRow = ({ event: { type, at, deviceLabel, platform } }: { event: SecurityEvent }) => (
  <View>
    <ThemedText variant="label" tone={type === FAILED_SIGN_IN ? 'alert' : 'default'}>
      {securityEventLabel(type)}
    </ThemedText>
    <ThemedText variant="caption" tone="muted">
      {joinKnown(formatDateTime(at), deviceLabel, platform)}
    </ThemedText>
  </View>
);

/** Read only while it is shown. */
function ActivityList({ recent }: { recent: SecurityEvent[] }) {
  const activity = useQuery({
    queryKey: ['security-activity'],
    queryFn: securitySettingsApi.activity,
  });
  const failure = readFailure(activity);
  if (activity.isLoading) return <Skeleton height={60} style={styles.loading} />;
  return (
    <>
      {(activity.data ?? recent).map((event) => (
        <EventRow key={event.id} event={event} />
      ))}
      {failure && <InlineAlert tone="alert">{messageOf(failure)}</InlineAlert>}
    </>
  );
}

interface Props {
  recent: SecurityEvent[];
  panel: Panel;
}

export function ActivitySection({ recent, panel }: Props) {
  const failed = recent.filter(({ type }) => type === FAILED_SIGN_IN).length;
  return (
    <Section title="Recent security activity">
      {recent.length === 0 ? (
        <EmptyState
          compact
          icon="document"
          title="No security activity yet"
          description="Sign-ins and changes to your password, passkeys, two-step verification and contacts will show here."
        />
      ) : (
        <PanelRow
          icon="document"
          title={
            failed
              ? `${failed} failed sign-in attempt${failed === 1 ? '' : 's'} recently`
              : 'No unusual activity'
          }
          subtitle={
            failed ? "If this wasn't you, change your password." : 'Your account looks good'
          }
          trailing={
            <ThemedText variant="label" tone="accent">
              {panel.open ? 'Hide activity' : 'View activity'}
            </ThemedText>
          }
          panel={panel}
        >
          <ActivityList recent={recent} />
        </PanelRow>
      )}
    </Section>
  );
}

const styles = StyleSheet.create({ loading: { alignSelf: 'stretch' } });
