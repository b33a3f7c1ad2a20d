import { Button } from '@vemora/ui';

interface Props {
  label: string;
  onPress: () => void;
  testID?: string;
}

/** Leads from the chosen record of a stacked desk back to its queue. */
export const BackToQueue = ({ label, onPress, testID }: Props) => (
  <Button
    variant="secondary"
    icon="arrow-left"
    accessibilityLabel={label}
    onPress={onPress}
    testID={testID}
    style={{ marginBottom: 12 }}
  >
    {label}
  </Button>
);
