import { Button, InlineAlert, Row, ThemedText } from '@vemora/ui';
import {
  type CategoryRules as Category,
  type CategoryRule,
  changeCategoryRule,
} from '../../../api/marketplaceTrust/tradeRules';
import type { StillSo } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { isMissing } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { categoryRules } from '../queries';
import { tradeWrite } from '../safetyWrite';

interface Words {
  on: string;
  off: string;
  /** Where the category says nothing of its own. */
  unset?: string;
}

const RULES: Record<CategoryRule, Words> = {
  requires_included_items: {
    on: '✓ Must list what is included',
    off: 'What is included: optional',
  },
  requires_manufacturing_country: {
    on: '✓ Must answer country of manufacture',
    off: 'Country of manufacture: optional',
  },
  authenticity_sensitive: {
    on: '✓ Must state authenticity',
    off: 'Authenticity statement: optional',
  },
  refurbished_allowed: {
    on: '✓ Refurbished allowed',
    off: '✗ Refurbished not allowed',
    unset: 'Refurbished: follows parent (allowed if unset)',
  },
  origin_unknown_allowed: {
    on: 'Unknown country of manufacture: allowed',
    off: '✗ Unknown country of manufacture: not allowed',
  },
};

/** What a press makes of a rule: one that may be unset goes on, off, unset. */
const next = (value: boolean | null | undefined, { unset }: Words): boolean | null =>
  value === false && unset ? null : !value;

const label = (value: boolean | null | undefined, { on, off, unset = off }: Words): string =>
  isMissing(value) ? unset : value ? on : off;

/** What merchants must state when they list something in a category. */
export const CategoryRules = () => (
  <>
    <InlineAlert>
      Switch on what merchants must state for listings in a category. A subcategory also follows its
      parent. Existing listings are asked the next time the merchant saves their details.
    </InlineAlert>
    <DeskRead of={useRead(categoryRules)} errorTitle="Could not load the category rules.">
      {({ categories }) => (
        <RecordList of={categories} rowKey="category_id">
          {(category) => <Rules category={category} />}
        </RecordList>
      )}
    </DeskRead>
  </>
);

function Rules({ category }: { category: Category }) {
  const { category_id: id, name } = category;
  const work = useWrite<unknown, CategoryRule, StillSo>({
    ...tradeWrite,
    of: { id, name },
    // What a press makes of a rule depends on what it was.
    restsOn: asSeen(categoryRules, ({ categories }, rule) => {
      const now = categories.find(({ category_id }) => category_id === id);
      return now && { [rule]: now[rule] };
    }),
    send: (rule, { still }) =>
      changeCategoryRule(id, { [rule]: next(category[rule], RULES[rule]) }, still),
  });
  return (
    <ListEntry>
      <ThemedText variant="subheading">{name}</ThemedText>
      <RecordId of="Category" id={id} />
      <Row wrap gap={2}>
        {(Object.entries(RULES) as [CategoryRule, Words][]).map(([rule, words]) => (
          <Button
            key={rule}
            size="sm"
            variant="secondary"
            disabled={work.busy}
            onPress={() => work.run(rule)}
          >
            {label(category[rule], words)}
          </Button>
        ))}
        <Outcome of={work} />
      </Row>
    </ListEntry>
  );
}
