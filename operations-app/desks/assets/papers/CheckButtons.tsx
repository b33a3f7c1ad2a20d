import { Button, Row } from '@vemora/ui';
import { type AssetPaper, recordAssetCheck } from '../../../api/assets/assetDesk';
import type { AssetDeskState } from '../queue/useAssetDesk';
import { samePaper } from './PaperQueue';

interface Props {
  desk: AssetDeskState;
  paper: AssetPaper;
  dimensions: readonly string[];
  label: (dimension: string) => string;
  disabled: boolean;
}

/** Records that something was checked, with the paper as its evidence. */
export const CheckButtons = ({ desk, paper, dimensions, label, disabled }: Props) => (
  <Row wrap gap={2}>
    {dimensions.map((dimension) => (
      <Button
        key={dimension}
        variant="secondary"
        size="sm"
        disabled={disabled}
        onPress={() =>
          desk.sendSeen(samePaper(paper), (still) =>
            recordAssetCheck(desk.vertical, paper, dimension, desk.note.text, still),
          )
        }
      >
        {label(dimension)}
      </Button>
    ))}
  </Row>
);
