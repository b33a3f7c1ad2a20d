import { TextInput } from '@vemora/ui';
import type { ComponentType } from 'react';
import type { AssetQueue } from '../../../api/assets/assetDesk';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { OffsetPager } from './OffsetPager';
import type { AssetDeskState, QueueProps } from './useAssetDesk';

export interface QueueView {
  Content: ComponentType<QueueProps>;
  /** Where its pages are turned; a queue with pages of its own has neither. */
  pager?: 'above' | 'below';
}

interface Props {
  desk: AssetDeskState;
  view: QueueView;
}

const ALWAYS_WITH_NOTE: readonly AssetQueue[] = ['PARTNERS', 'SETTINGS', 'PRODUCTS'];

/** One queue of a desk, below the reason for what is decided on its open record. */
export function DeskQueue({ desk, view: { Content, pager } }: Props) {
  const { queue, record, place, note, decision, busy, page, offset } = desk;
  const { deal } = place.params;
  const pages = ({ queueTotals, queuePageSize }: QueueProps['page']) => {
    const total = queueTotals?.[queue];
    return total === undefined || record ? null : (
      <OffsetPager
        total={total}
        offset={offset}
        pageSize={queuePageSize}
        disabled={page.isFetching || busy}
        goTo={(next) => place.change({ offset: next ? String(next) : undefined, deal: undefined })}
      />
    );
  };
  return (
    <>
      {(record || deal || ALWAYS_WITH_NOTE.includes(queue)) && (
        <TextInput
          label="Reason / evidence note (required for decisions)"
          multiline
          {...note.field('text')}
        />
      )}
      {/* While a record is open, by its buttons: these can be far below. */}
      {!record && !deal && <Outcome of={decision} tone="success" />}
      <DeskRead of={page}>
        {(answer) => (
          <>
            {pager === 'above' && pages(answer)}
            <Content desk={desk} page={answer} />
            {pager === 'below' && pages(answer)}
          </>
        )}
      </DeskRead>
    </>
  );
}
