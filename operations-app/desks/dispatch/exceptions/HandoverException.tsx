import {
  Badge,
  Button,
  MediaPlaceholder,
  RemoteImage,
  Row,
  SendOnEnter,
  TextInput,
  type TextInputProps,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { HandoverExceptionItem } from '../../../api/dispatch/handoverExceptions';
import { resolveApiUrl } from '../../../core/client';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { handoverLine, handoverTitle } from './exceptionWords';

interface Props {
  of: HandoverExceptionItem;
  /** What was typed so far, with the way to change it. */
  resolution: Pick<TextInputProps, 'value' | 'onChangeText'>;
  /** This one or another is being sent. */
  busy: boolean;
  onResolve: () => void;
}

/** A parcel that its receiver did not take over, with what they say and show of it. */
export function HandoverException({ of: item, resolution, busy, onResolve }: Props) {
  const { linkTo } = useAppNavigation();
  const { decision, photos = [], order_id: orderId } = item;
  const held = busy || !isLongEnough(resolution.value ?? '', 5);
  return (
    <ListEntry>
      <RecordLine
        title={handoverTitle(decision)}
        mark={<Badge tone="alert">Open</Badge>}
        lines={[handoverLine(item)]}
      />
      {photos.length > 0 && (
        <Row wrap gap={2}>
          {photos.map(({ photo_id, url }, place) => (
            <RemoteImage
              key={photo_id}
              uri={resolveApiUrl(url)}
              accessible
              accessibilityLabel={`Photo ${place + 1} from the receiver`}
              resizeMode="contain"
              style={styles.photo}
              fallback={<MediaPlaceholder label="Photo not available" style={styles.photo} />}
            />
          ))}
        </Row>
      )}
      <SendOnEnter onSend={held ? undefined : onResolve}>
        <TextInput label="What was verified and done" {...resolution} />
        <Row wrap gap={2}>
          <Button size="sm" disabled={held} onPress={onResolve}>
            Mark resolved
          </Button>
          {orderId && (
            <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
              Open order
            </Button>
          )}
        </Row>
      </SendOnEnter>
    </ListEntry>
  );
}

const styles = StyleSheet.create({ photo: { width: 160, height: 120 } });
