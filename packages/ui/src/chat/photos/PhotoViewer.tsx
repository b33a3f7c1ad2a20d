import { type ReactNode, useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { Overlay } from '../../components/Overlay';
import { Text, textStyle } from '../../components/Text';
import { useSafeInsets } from '../../navigation/insets';
import { errorMessage } from '../../states/errorMessage';
import { useOneAtATime } from '../../states/useOneAtATime';
import { WHITE } from '../../theme/tokens';
import { PhotoReportForm } from './PhotoReportForm';
import { fullSizeSide } from './photoSize';

interface Props {
  address: string;
  onClose: () => void;
  /** Asks for the photo's address anew. */
  onRefresh?: () => Promise<unknown>;
  onReport?: (reason: string) => Promise<unknown>;
}

interface Notice {
  tone: 'success' | 'alert';
  text: string;
}

/** One photo over the whole window. */
export function PhotoViewer({ address, onClose, onRefresh, onReport }: Props) {
  const insets = useSafeInsets();
  const [enlarged, setEnlarged] = useState(false);
  const [failedAddress, setFailedAddress] = useState<string>();
  const [reporting, setReporting] = useState(false);
  const [reason, setReason] = useState('');
  const [notice, setNotice] = useState<Notice>();
  const reload = useOneAtATime();
  const report = useOneAtATime();

  const reloadPhoto = () =>
    reload.run(async () => {
      setNotice(undefined);
      await onRefresh?.().then(
        () => setFailedAddress(undefined),
        () =>
          setNotice({
            tone: 'alert',
            text: 'Could not reload this photo. It may no longer be available. Try again.',
          }),
      );
    });

  const sendReport = async () =>
    onReport?.(reason.trim()).then(
      () => {
        setReporting(false);
        setReason('');
        setNotice({ tone: 'success', text: 'Reported. Vemora staff will look at this photo.' });
      },
      (error: unknown) =>
        setNotice({
          tone: 'alert',
          text: errorMessage(error, 'The report was not sent. Try again.'),
        }),
    );

  return (
    <Overlay name="Photo" backdrop="rgba(0, 0, 0, 0.92)" onRequestClose={onClose}>
      <View
        testID="chat-photo-viewer"
        style={[styles.viewer, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
      >
        <View style={styles.bar}>
          <Button
            variant="secondary"
            size="sm"
            icon={enlarged ? 'minus' : 'plus'}
            onPress={() => setEnlarged(!enlarged)}
            testID="chat-photo-zoom"
          >
            {enlarged ? 'Fit to screen' : 'Enlarge'}
          </Button>
          {onReport && (
            <Button
              variant="secondary"
              size="sm"
              icon="flag"
              onPress={() => {
                setReporting(true);
                setNotice(undefined);
              }}
              testID="chat-photo-report"
            >
              Report photo
            </Button>
          )}
          <Button
            variant="secondary"
            size="sm"
            icon="close"
            onPress={onClose}
            testID="chat-photo-close"
          >
            Close
          </Button>
        </View>
        {notice && (
          <InlineAlert tone={notice.tone} style={styles.notice}>
            {notice.text}
          </InlineAlert>
        )}
        {reporting && (
          <PhotoReportForm
            reason={reason}
            onReason={setReason}
            busy={report.busy}
            onSend={() => report.run(sendReport)}
            onCancel={() => setReporting(false)}
          />
        )}
        {failedAddress === address ? (
          <View style={styles.stage}>
            <InlineAlert tone="alert">Photo could not load.</InlineAlert>
            {onRefresh ? (
              <Button
                variant="secondary"
                icon="refresh"
                loading={reload.busy}
                onPress={reloadPhoto}
                style={styles.reload}
                testID="chat-photo-reload"
              >
                Reload photo
              </Button>
            ) : (
              <Text style={[textStyle('bodySmall'), styles.note]}>
                Close and open it again after refreshing the chat.
              </Text>
            )}
          </View>
        ) : (
          <ZoomArea>
            <FullSizePhoto
              address={address}
              enlarged={enlarged}
              onError={() => setFailedAddress(address)}
            />
          </ZoomArea>
        )}
      </View>
    </Overlay>
  );
}

const ZoomArea = ({ children }: { children: ReactNode }) => (
  <ScrollView
    minimumZoomScale={1}
    maximumZoomScale={4}
    style={styles.zoom}
    contentContainerStyle={styles.stage}
  >
    {/* As wide as the window, so that an enlarged photo can be moved. */}
    <ScrollView horizontal style={styles.row} contentContainerStyle={styles.stage}>
      {children}
    </ScrollView>
  </ScrollView>
);

interface FullSizePhotoProps {
  address: string;
  enlarged: boolean;
  onError: () => void;
}

function FullSizePhoto({ address, enlarged, onError }: FullSizePhotoProps) {
  const side = fullSizeSide(useWindowDimensions()) * (enlarged ? 2 : 1);
  return (
    <Image
      source={{ uri: address }}
      resizeMode="contain"
      accessible
      accessibilityRole="image"
      accessibilityLabel="Photo, full size"
      onError={onError}
      style={{ width: side, height: side }}
    />
  );
}

const styles = StyleSheet.create({
  viewer: { flex: 1, alignSelf: 'stretch' },
  bar: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, padding: 12 },
  notice: { alignSelf: 'center', maxWidth: 440, marginHorizontal: 12, marginBottom: 12 },
  zoom: { flex: 1 },
  row: { alignSelf: 'stretch' },
  stage: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  reload: { alignSelf: 'center' },
  note: { color: WHITE },
});
