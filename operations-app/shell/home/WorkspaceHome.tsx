import { useIsFocused, useRoute } from '@react-navigation/native';
import { EmptyState, InlineAlert, ListGroup, ListRow, LoadingSkeleton, Screen } from '@vemora/ui';
import { workLabel } from '../../api/vocabulary';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { useAppNavigation } from '../../desk-kit/navigation';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { inSidebar, visibleWorkspaces, workspaceFor } from '../navigation/accessRules';
import type { NavGroup } from '../navigation/navGroups';
import { hasOwnWork, homeArea, homeEntry } from './homeEntry';
import { NextTask } from './NextTask';
import { roleShortcuts } from './roleShortcuts';
import { SpecialistAreas } from './SpecialistAreas';
import { type SpecialistArea, specialistActions } from './specialists';

/** The general home and the seven workspace homes: which one, the route says. */
export function WorkspaceHome() {
  const workspace = workspaceFor(useRoute().name);
  const { query, state, me } = useWorkspaceAccess();
  const subtitle =
    workspace?.description ??
    (me ? `${workLabel(me.title, 'My work')} · ${homeArea(me)}` : 'Your work');

  return (
    <Screen title={workspace?.title ?? 'Home'} subtitle={subtitle}>
      {state === 'reading' && <LoadingSkeleton rows={4} label="Loading your workspaces" />}
      <FailedReadNotice of={query} title="Could not load your access" compact={false} />
      {me?.reconciliationNote ? (
        <InlineAlert tone="alert">{me.reconciliationNote}</InlineAlert>
      ) : null}
      {state === 'refused' && (
        <InlineAlert tone="alert">
          Your access is not available. Ask your manager for help.
        </InlineAlert>
      )}
      {me && (workspace ? <Desks workspace={workspace} me={me} /> : <General me={me} />)}
    </Screen>
  );
}

function General({ me }: { me: WorkforceProfile }) {
  const { linkTo } = useAppNavigation();
  const focused = useIsFocused();
  const shortcuts = roleShortcuts(me);
  return (
    <>
      {hasOwnWork(me) && <NextTask me={me} polling={focused} />}
      {shortcuts.length > 0 && (
        <ListGroup title="What do you want to do?">
          {shortcuts.map(({ to, label, icon }) => (
            <ListRow key={to} title={label} icon={icon} {...linkTo(to)} />
          ))}
        </ListGroup>
      )}
      <ListGroup title="All workspaces">
        {visibleWorkspaces(me).map(({ route, title, description, icon }) => (
          <ListRow
            key={route}
            title={title}
            subtitle={description}
            icon={icon}
            {...linkTo(route)}
          />
        ))}
      </ListGroup>
    </>
  );
}

/** The desks that a specialist action already opens as they are. */
const offeredAsSpecialist = (areas: SpecialistArea[]) =>
  new Set(
    areas.flatMap((area) => area.actions.filter((one) => !one.params).map((one) => one.screen)),
  );

function Desks({ workspace, me }: { workspace: NavGroup; me: WorkforceProfile }) {
  const { linkTo } = useAppNavigation();
  const specialists =
    workspace.route === 'TradeHome'
      ? specialistActions(
          (route) => Boolean(homeEntry(route, me)),
          Boolean(me.modules?.includes('MERCHANT_PARTNERS')),
        )
      : [];
  const desks = workspace.items.filter(
    (item) => inSidebar(item, me) && me.screens?.[item.to] !== false,
  );
  if (desks.length === 0 && specialists.length === 0) {
    return <EmptyState icon="lock" title="You have no work here" />;
  }

  const offered = offeredAsSpecialist(specialists);
  const listed = desks.filter((item) => !offered.has(item.to));
  const withSupport = workspace.route === 'ChatsHome' && homeEntry('SupportQueue', me);
  return (
    <>
      <SpecialistAreas areas={specialists} />
      {(listed.length > 0 || withSupport) && (
        <ListGroup>
          {withSupport && (
            <ListRow title="Support conversations" icon="support" {...linkTo('SupportQueue')} />
          )}
          {listed.map(({ to, label, icon }) => (
            <ListRow key={to} title={label} icon={icon} {...linkTo(to)} />
          ))}
        </ListGroup>
      )}
    </>
  );
}
