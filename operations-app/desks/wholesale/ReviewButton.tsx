import { Button } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { OpenReview } from './useOpenReview';

interface Props {
  of: OpenReview;
  id: string;
  /** What is reviewed, such as "account". */
  what: string;
}

/** Opens the review of a record, and closes it again. */
export const ReviewButton = ({ of: { openId, ready, toggle }, id, what }: Props) => (
  <Button
    variant="secondary"
    size="sm"
    disabled={!ready}
    style={styles.button}
    onPress={() => toggle(id)}
  >
    {id === openId ? 'Close review' : `Review ${what}`}
  </Button>
);

// With its shorter label it would jump beside the record on a phone.
const styles = StyleSheet.create({ button: { minWidth: 128 } });
