import { type DeepLinkScreen, LoadingSkeleton, resolveDeepLink, Screen } from '@vemora/ui';
import { useEffect, useEffectEvent } from 'react';
import { openContextThread } from '../../api/chats/assistant';
import type { RouteName } from '../../desk-kit/appStackParams';
import { useAppNavigation, useRouteParams } from '../../desk-kit/navigation';
import { CONVERSATION_TYPES, DEEP_LINK_TABLE } from './deepLinkTable';

type Target = DeepLinkScreen<RouteName>;

async function targetOf(link: { type?: string; id?: string; mode?: string }): Promise<Target> {
  const opened = resolveDeepLink(link, DEEP_LINK_TABLE, CONVERSATION_TYPES, 'Dashboard');
  if (opened.kind === 'screen') return opened;
  try {
    const thread = await openContextThread(opened.type, opened.id);
    const params = { conversationId: thread.conversation_id, label: thread.label };
    return { screen: 'ContextChat', params };
  } catch {
    // Whoever followed the link gets to the record all the same.
    return opened.fallback;
  }
}

/** Finds out what a link or an alert opens, and gives way to it. */
export function DeepLink() {
  const { type, id, mode } = useRouteParams('DeepLink');
  const { replaceScreen } = useAppNavigation();
  const giveWayTo = useEffectEvent(({ screen, params }: Target) => replaceScreen(screen, params));

  useEffect(() => {
    let current = true;
    targetOf({ type, id, mode }).then((target) => {
      if (current) giveWayTo(target);
    });
    return () => {
      current = false;
    };
  }, [type, id, mode]);

  return (
    <Screen width="reading" title="Opening…">
      <LoadingSkeleton shape="detail" rows={1} label="Opening" />
    </Screen>
  );
}
