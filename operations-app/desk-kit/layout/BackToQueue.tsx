import { BackButton } from './BackButton';

interface Props {
  label: string;
  onPress: () => void;
  testID?: string;
}

/** Leads from the chosen record of a stacked desk back to its queue. */
export const BackToQueue = ({ label, onPress, testID }: Props) => (
  <BackButton
    accessibilityLabel={label}
    onPress={onPress}
    testID={testID}
    style={{ marginBottom: 12 }}
  >
    {label}
  </BackButton>
);
