import { Badge, Button, Card, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import type { LaunchCheck, LaunchReadiness } from '../../api/settings/launchReadiness';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { useAppNavigation } from '../../desk-kit/navigation';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined, orDash } from '../../desk-kit/words';
import { launchReadiness } from './queries';

/** What still stands in the way of a launch. */
export function Checklist() {
  const readiness = useRead(launchReadiness);
  return (
    <DeskRead of={readiness} compact errorTitle="Couldn't load launch checklist">
      {({ checks, ...summary }) => {
        const failing = checks.filter(({ ok }) => !ok);
        return (
          <Stack gap={3}>
            <Readiness {...summary} />
            <RecordList
              plain
              of={failing}
              rowKey="id"
              empty={{ icon: 'check', title: 'Every check passes.' }}
            >
              {(check) => <FailingCheck check={check} />}
            </RecordList>
            <ThemedText tone="muted">
              {`${checks.length - failing.length} of ${checks.length} checks pass.`}
            </ThemedText>
          </Stack>
        );
      }}
    </DeskRead>
  );
}

function Readiness(summary: Omit<LaunchReadiness, 'checks'>) {
  if (summary.status === 'ready') return <InlineAlert>Ready: no blocker is failing.</InlineAlert>;
  return (
    <InlineAlert tone="alert">
      {`Not ready: ${orDash(summary.blockers_failing)} blocker(s) and ${orDash(summary.warnings_failing)} warning(s) failing.`}
    </InlineAlert>
  );
}

function FailingCheck({ check }: { check: LaunchCheck }) {
  const { id, severity, detail, owner, next_step, screen } = check;
  return (
    <Card>
      <Stack gap={2}>
        <Row wrap gap={2}>
          <ThemedText variant="heading">{id}</ThemedText>
          <Badge tone={severity === 'blocker' ? 'alert' : 'neutral'}>{severity}</Badge>
        </Row>
        <ThemedText tone="muted">{joined(detail, `owner: ${orDash(owner)}`)}</ThemedText>
        <ThemedText>{next_step}</ThemedText>
        {screen && <OpenScreen screen={screen} />}
      </Stack>
    </Card>
  );
}

/** @param screen A route name, which "#" and a tab may follow. */
function OpenScreen({ screen }: { screen: string }) {
  const { hasScreen, linkOnTop } = useAppNavigation();
  const [route, tab] = screen.split('#');
  if (!hasScreen(route)) {
    return <ThemedText tone="muted">{`This app has no screen "${orDash(route)}".`}</ThemedText>;
  }
  return (
    <Button variant="secondary" size="sm" {...linkOnTop(route, tab ? { tab } : undefined)}>
      Open the screen
    </Button>
  );
}
