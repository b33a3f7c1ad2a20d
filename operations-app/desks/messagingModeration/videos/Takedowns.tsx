import { Button, Tabs, ThemedText } from '@vemora/ui';
import {
  type AppealOutcome,
  decideVideoAppeal,
  restoreProductVideo,
  type TakedownStatus,
  type VideoTakedown,
} from '../../../api/messagingModeration/commerceProtection';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type PanelProps, statusTabs } from '../protectionPlace';
import { videoTakedowns } from '../queries';
import { takedownLines, takedownTitle } from './takedownWords';

interface Decision {
  of: VideoTakedown;
  action: AppealOutcome | 'restore';
}

const DONE: Readonly<Record<Decision['action'], string>> = {
  restore: 'The video shows again.',
  OVERTURNED: 'The appeal is granted, and the video shows again.',
  UPHELD: 'The appeal is refused, and the video stays hidden.',
};

/** What each decision is asked with. */
const ASKS: Readonly<Record<Decision['action'], string>> = {
  restore: 'Restore this video?',
  OVERTURNED: 'Overturn, and show this video again?',
  UPHELD: 'Uphold the decision?',
};

/** Hidden videos, and the merchants' appeals against it. */
export function Takedowns({ place }: PanelProps) {
  const tabs = statusTabs<TakedownStatus>(place, [
    { key: 'ACTIVE', label: 'Hidden now' },
    { key: 'APPEALS', label: 'Open appeals' },
    { key: 'ALL', label: 'History' },
  ]);
  return (
    <>
      <Tabs {...tabs} accessibilityLabel="Takedowns" />
      <TakedownList key={tabs.active} status={tabs.active} />
    </>
  );
}

function TakedownList({ status }: { status: TakedownStatus }) {
  const reason = useReason(3);
  const decide = useDecision({
    read: videoTakedowns(status),
    see: (rows, { of }: Decision) => rows.find(({ takedown_id }) => takedown_id === of.takedown_id),
    of: ({ choice: { of } }) => ({ id: of.takedown_id, name: takedownTitle(of) }),
    send: ({ choice: { of, action } }, { still }) =>
      action === 'restore'
        ? restoreProductVideo(
            of.merchant_product_id,
            reason.typed,
            { videoId: of.video_id, takedownId: of.takedown_id },
            still,
          )
        : decideVideoAppeal(of.takedown_id, { outcome: action, reason: reason.typed }, still),
    done: (_, { choice }) => DONE[choice.action],
    refresh: ['video-takedowns', 'moderation-video-gallery'],
  });
  return (
    <>
      <DeskRead
        of={useRead(videoTakedowns(status))}
        compact
        errorTitle="Could not load the takedowns."
      >
        {(takedowns) => (
          <RecordList of={takedowns} rowKey="takedown_id" empty={{ title: 'Nothing here.' }}>
            {(one) => (
              <ListEntry>
                <RecordLine
                  title={takedownTitle(one)}
                  lines={takedownLines(one)}
                  actions={
                    !one.ended_at && (
                      <>
                        <Button
                          variant="secondary"
                          size="sm"
                          disabled={decide.busy}
                          onPress={() => decide.open({ of: one, action: 'restore' })}
                        >
                          Restore
                        </Button>
                        {one.appeal_status === 'OPEN' && (
                          <>
                            <Button
                              size="sm"
                              disabled={decide.busy}
                              onPress={() => decide.open({ of: one, action: 'OVERTURNED' })}
                            >
                              Overturn (show again)
                            </Button>
                            <Button
                              variant="secondary"
                              size="sm"
                              disabled={decide.busy}
                              onPress={() => decide.open({ of: one, action: 'UPHELD' })}
                            >
                              Uphold
                            </Button>
                          </>
                        )}
                      </>
                    )
                  }
                >
                  <ThemedText selectable variant="bodySmall" tone="muted">
                    {`Video ID: ${one.video_id}`}
                  </ThemedText>
                </RecordLine>
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={decide}
        words={({ of, action }) => ({ title: ASKS[action], about: takedownTitle(of) })}
        reason={reason}
        reasonLabel="Reason for restore / appeal decision (recorded, sent to the merchant on appeal)"
      />
    </>
  );
}
