import { Badge } from '../../components/Badge';

interface Props {
  testID?: string;
}

export function VerifiedBadge({ testID }: Props) {
  return (
    <Badge tone="healthy" icon="check-circle" testID={testID}>
      Verified
    </Badge>
  );
}
