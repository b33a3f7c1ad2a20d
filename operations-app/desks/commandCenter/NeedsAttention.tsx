import { Badge, Button, Section, spacing } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { CommandCenterSnapshot } from '../../api/commandCenter/commandCenter';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { useAppNavigation } from '../../desk-kit/navigation';
import { useWorkerModules } from '../../desk-kit/workspaceAccess';
import { attentionLine, waysFrom } from './attention';

/** What waits for somebody, with the ways to the desks that work it. */
export function NeedsAttention({ of: { attention, capped_at } }: { of: CommandCenterSnapshot }) {
  const { linkOnTop } = useAppNavigation();
  const modules = useWorkerModules();
  return (
    <Section
      title="Needs attention"
      description={`Each queue shows at most ${capped_at} items.`}
      meta={attention.length > 0 && <Badge tone="alert">{attention.length}</Badge>}
    >
      <RecordList
        of={attention}
        rowKey={(item) => `${item.kind} ${item.refId}`}
        empty={{ icon: 'check-circle', title: 'Nothing needs attention in your cities.' }}
      >
        {(item) => (
          <View style={styles.item}>
            <RecordLine
              title={item.label}
              lines={[attentionLine(item)]}
              actions={waysFrom(item, modules).map(({ label, screen, params }) => (
                <Button key={label} variant="secondary" size="sm" {...linkOnTop(screen, params)}>
                  {label}
                </Button>
              ))}
            />
          </View>
        )}
      </RecordList>
    </Section>
  );
}

const styles = StyleSheet.create({
  item: { paddingVertical: spacing(2), paddingHorizontal: spacing(4) },
});
