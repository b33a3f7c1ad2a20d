import { TextInput } from '@vemora/ui';
import type { ComponentType } from 'react';
import type { AssetQueue } from '../../../api/assets/assetDesk';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { OffsetPager } from './OffsetPager';
import type { AssetDeskState, QueueProps } from './useAssetDesk';

export interface QueueView {
  Content: ComponentType<QueueProps>;
  /** Where its pages are turned; a queue with pages of its own has neither. */
  pager?: 'above' | 'below';
  /** It tells by its own buttons what they came to: on a phone the top is far from them. */
  tells?: true;
}

const ALWAYS_WITH_NOTE: readonly AssetQueue[] = ['PARTNERS', 'SETTINGS', 'PRODUCTS'];

/** One queue of a desk, below the reason that its decisions share. */
export function DeskQueue({
  desk,
  view: { Content, pager, tells },
}: {
  desk: AssetDeskState;
  view: QueueView;
}) {
  const { queue, record, place, note, write, opener, page, offset } = desk;
  const Told = desk.isToldByForm ? Outcome : OutcomeInSight;
  const pages = ({ queueTotals, queuePageSize }: QueueProps['page']) => {
    const total = queueTotals?.[queue];
    return total === undefined || record ? null : (
      <OffsetPager
        total={total}
        offset={offset}
        pageSize={queuePageSize}
        disabled={page.isFetching || write.busy}
        goTo={(next) => place.change({ offset: next ? String(next) : undefined, deal: undefined })}
      />
    );
  };
  return (
    <>
      {(record || place.params.deal || ALWAYS_WITH_NOTE.includes(queue)) && (
        <TextInput
          label="Reason / evidence note (required for decisions)"
          multiline
          value={note.text}
          onChangeText={note.write}
          editable={!write.busy}
        />
      )}
      <OutcomeInSight of={opener} />
      {(!tells || page.isError) && <Told of={write} tone="success" />}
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
