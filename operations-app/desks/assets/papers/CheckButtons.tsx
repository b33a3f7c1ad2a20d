import { Button, Row } from '@vemora/ui';
import { type AssetPaper, recordAssetCheck } from '../../../api/assets/assetDesk';
import type { AssetDeskState } from '../queue/useAssetDesk';
import { paperAsSeen } from './PaperQueue';

interface Props {
  desk: AssetDeskState;
  paper: AssetPaper;
  dimensions: readonly string[];
  label: (dimension: string) => string;
  disabled: boolean;
}

/** Records that something was checked, with the paper as its evidence. */
export function CheckButtons({ desk, paper, dimensions, label, disabled }: Props) {
  const decide = desk.deciding(paperAsSeen(desk, paper));
  return (
    <Row wrap gap={2}>
      {dimensions.map((dimension) => (
        <Button
          key={dimension}
          variant="secondary"
          size="sm"
          disabled={disabled}
          onPress={() =>
            decide((still) =>
              recordAssetCheck(desk.vertical, paper, dimension, desk.note.values.text, still),
            )
          }
        >
          {label(dimension)}
        </Button>
      ))}
    </Row>
  );
}
