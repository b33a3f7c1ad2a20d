import { Badge, Button, spacing } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { CategoryListRow } from '../../../api/categories/categories';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isMissing } from '../../../desk-kit/words';
import type { Write } from '../../../desk-kit/write/useWrite';

export interface RuleChange {
  categoryId: string;
  name: string;
  allow: boolean;
}

interface Props {
  category: CategoryListRow;
  /** What holds in it, by its own rule or by one above. */
  allowed: boolean;
  change: Write<unknown, RuleChange>;
}

export const CategoryEntry = ({ category, allowed, change }: Props) => {
  const { category_id: categoryId, parent_id, name, return_eligible } = category;
  const rule = allowed ? 'Returns allowed' : 'No returns';
  return (
    <View style={styles.row}>
      <RecordLine
        title={parent_id ? `— ${name}` : name}
        mark={
          <Badge tone={allowed ? 'healthy' : 'neutral'}>
            {isMissing(return_eligible) ? `${rule} (from parent)` : rule}
          </Badge>
        }
        actions={
          <Button
            variant="secondary"
            size="sm"
            disabled={change.busy}
            onPress={() => change.run({ categoryId, name, allow: !allowed })}
          >
            {allowed ? 'Stop returns' : 'Allow returns'}
          </Button>
        }
      />
      <Outcome of={change} about={categoryId} />
    </View>
  );
};

// There are hundreds of them.
const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing(4), paddingVertical: spacing(1) },
});
