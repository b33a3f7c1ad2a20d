import { Button } from '../../../components/Button';
import { Row } from '../../../layout/Arrange';

interface Props {
  disabled: boolean;
  onChoose: (source: 'camera' | 'gallery') => void;
  onCancel: () => void;
}

export const PhotoSourceChooser = ({ disabled, onChoose, onCancel }: Props) => (
  <Row wrap gap={2}>
    <Button
      variant="secondary"
      icon="camera"
      disabled={disabled}
      onPress={() => onChoose('camera')}
    >
      Take photo
    </Button>
    <Button
      variant="secondary"
      icon="upload"
      disabled={disabled}
      onPress={() => onChoose('gallery')}
    >
      Choose photo
    </Button>
    <Button variant="secondary" onPress={onCancel}>
      Cancel
    </Button>
  </Row>
);
