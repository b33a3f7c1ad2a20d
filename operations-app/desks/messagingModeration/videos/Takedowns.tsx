import { Button, Tabs, ThemedText } from '@vemora/ui';
import {
  type AppealOutcome,
  decideVideoAppeal,
  restoreProductVideo,
  type TakedownStatus,
  type VideoTakedown,
} from '../../../api/messagingModeration/commerceProtection';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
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

/** Hidden videos, and the merchants' appeals against it, all decided for the one reason. */
export function Takedowns({ place }: PanelProps) {
  const tabs = statusTabs<TakedownStatus>(place, [
    { key: 'ACTIVE', label: 'Hidden now' },
    { key: 'APPEALS', label: 'Open appeals' },
    { key: 'ALL', label: 'History' },
  ]);
  const read = videoTakedowns(tabs.active);
  const reason = useReason(3);
  const decide = useWrite({
    form: reason,
    of: ({ of }: Decision) => ({ id: of.takedown_id, name: takedownTitle(of) }),
    restsOn: asSeen(read, (rows, { of }: Decision) =>
      rows.find(({ takedown_id }) => takedown_id === of.takedown_id),
    ),
    send: ({ of, action }: Decision, { still }): Promise<unknown> =>
      action === 'restore'
        ? restoreProductVideo(
            of.merchant_product_id,
            reason.typed,
            { videoId: of.video_id, takedownId: of.takedown_id },
            still,
          )
        : decideVideoAppeal(of.takedown_id, { outcome: action, reason: reason.typed }, still),
    done: (_answer: unknown, { action }: Decision) => DONE[action],
    refresh: ['video-takedowns', 'moderation-video-gallery'],
    refreshAlways: true,
  });
  const held = !reason.enough || decide.busy;
  return (
    <>
      <Tabs {...tabs} accessibilityLabel="Takedowns" />
      <ReasonField
        of={reason}
        label="Reason for restore / appeal decision (recorded, sent to the merchant on appeal)"
      />
      <DeskRead of={useRead(read)} compact errorTitle="Could not load the takedowns.">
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
                          disabled={held}
                          onPress={() => decide.run({ of: one, action: 'restore' })}
                        >
                          Restore
                        </Button>
                        {one.appeal_status === 'OPEN' && (
                          <>
                            <Button
                              size="sm"
                              disabled={held}
                              onPress={() => decide.run({ of: one, action: 'OVERTURNED' })}
                            >
                              Overturn (show again)
                            </Button>
                            <Button
                              variant="secondary"
                              size="sm"
                              disabled={held}
                              onPress={() => decide.run({ of: one, action: 'UPHELD' })}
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
                <Outcome of={decide} about={one.takedown_id} />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}
