import { Button, Row } from '@vemora/ui';
import { type ComponentType, useState } from 'react';
import { type AssetPaper, reviewAssetPaper } from '../../../api/assets/assetDesk';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { codeWords } from '../assetWords';
import { RecordQueue } from '../queue/RecordQueue';
import type { AssetDeskState, QueueProps } from '../queue/useAssetDesk';
import { usePaperOpener } from './usePaperOpener';

export interface PaperProps {
  desk: AssetDeskState;
  paper: AssetPaper;
  /** The worker has had this very paper open. */
  wasOpened: boolean;
}

interface Props extends QueueProps {
  title: string;
  openLabel: string;
  Decisions: ComponentType<PaperProps>;
}

/** Private papers of sellers. */
export const PaperQueue = ({
  desk,
  page: { documents = [], queueTotals },
  title,
  openLabel,
  Decisions,
}: Props) => (
  <RecordQueue
    desk={desk}
    title={title}
    description="Reviewed means a Vemora worker looked at it. It is not an official search or proof of ownership."
    rows={documents}
    idOf={({ document_id }) => document_id}
    total={queueTotals?.DOCUMENTS}
  >
    {(paper, isOpen) => {
      const { document_id, category, version, listing_id, asset_id } = paper;
      return (
        <>
          <RecordLine
            title={joined(
              `${codeWords(category)} v${version}`,
              listing_id ? `listing ${listing_id}` : `asset ${asset_id}`,
            )}
            actions={
              !isOpen && (
                <Button variant="secondary" size="sm" {...desk.opening(document_id)}>
                  {openLabel}
                </Button>
              )
            }
          />
          {isOpen && (
            // Who opened an earlier version has not seen this one.
            <OpenPaper key={version} desk={desk} paper={paper} Decisions={Decisions} />
          )}
        </>
      );
    }}
  </RecordQueue>
);

function OpenPaper({
  desk,
  paper,
  Decisions,
}: Omit<PaperProps, 'wasOpened'> & Pick<Props, 'Decisions'>) {
  const [wasOpened, setWasOpened] = useState(false);
  const opener = usePaperOpener(desk.vertical);
  const open = async () => {
    if (await opener.run(paper.document_id)) setWasOpened(true);
  };
  return (
    <>
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" icon="external" disabled={opener.busy} onPress={open}>
          Open
        </Button>
        <Outcome of={opener} />
      </Row>
      {!wasOpened && <Note>Open the paper to decide on it.</Note>}
      <Decisions desk={desk} paper={paper} wasOpened={wasOpened} />
    </>
  );
}

/** A newer version of a paper is another paper. */
export const paperAsSeen = ({ read }: AssetDeskState, { document_id: id }: AssetPaper) =>
  asSeen(read, ({ documents = [] }) => {
    const paper = documents.find(({ document_id }) => document_id === id);
    return paper && { version: paper.version, review: paper.review_state };
  });

interface ReviewProps extends PaperProps {
  labels: { accept: string; reject: string };
}

/** A paper is decided only by who has looked at it. */
export function PaperReview({ desk, paper, wasOpened, labels }: ReviewProps) {
  const { vertical, note } = desk;
  const decide = desk.deciding(paperAsSeen(desk, paper));
  const review = (decision: 'ACCEPT' | 'REJECT') =>
    decide((still) =>
      reviewAssetPaper(vertical, paper.document_id, { decision, note: note.values.text }, still),
    );
  const held = !desk.ready || !wasOpened;
  return (
    <Row wrap gap={2}>
      <Button size="sm" disabled={held} onPress={() => review('ACCEPT')}>
        {labels.accept}
      </Button>
      <Button variant="secondary" size="sm" disabled={held} onPress={() => review('REJECT')}>
        {labels.reject}
      </Button>
    </Row>
  );
}
