/*
 * Loads the user's profile picture through an adapter and lets the user replace or remove it.
 * usePicture holds the picture and whether loading failed; the card adds the action under way and
 * the last notice. Uploading and removing both pass the service's answer to show, so the card is
 * up to date without another read. When loading fails, a retry button takes the place of the
 * actions.
 */
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { ConfirmButton } from '../../components/ConfirmDialog';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row } from '../../layout/Arrange';
import { pickImage } from '../../media/pickImage';
import { errorMessage } from '../../states/errorMessage';
import { Avatar, type AvatarKind } from '../list/Avatar';
import {
  type ProfilePicture,
  type ProfilePictureApi,
  profilePictureFileName,
} from './profilePictureApi';

export interface ProfilePictureCardProps {
  /**
   * Should stay the same object between renders: loading depends on its identity, so a new adapter
   * starts a new read.
   */
  api: ProfilePictureApi;
  /** Gives the initials while there is no picture. */
  name: string;
  kind?: AvatarKind;
  testID?: string;
}

interface Notice {
  tone: 'success' | 'alert';
  text: string;
}

/** Shows, changes and removes the picture that people see beside one's messages. */
export function ProfilePictureCard({
  api,
  name,
  kind = 'person',
  testID = 'profile-picture',
}: ProfilePictureCardProps) {
  const { picture, failed, show, load } = usePicture(api);
  // Undefined while idle. Either value disables both buttons, so an upload and a removal can't
  // overlap once one has been marked as started.
  const [action, setAction] = useState<'upload' | 'remove'>();
  const [notice, setNotice] = useState<Notice>();

  const upload = async () => {
    setNotice(undefined);
    try {
      const picked = await pickImage();
      // A cancelled choice leaves before any action is marked, so there is nothing to reset and no
      // notice to show.
      if (!picked) return;
      // Marked only after the choice, so the button shows progress for the upload and not while
      // the user is still choosing.
      setAction('upload');
      // A media type without an entry in the name table gets profile.jpg.
      const filename = profilePictureFileName(picked.mediaType);
      show(await api.upload({ dataBase64: picked.base64, filename }));
      setNotice({ tone: 'success', text: 'Your profile picture is saved.' });
    } catch (error) {
      const text = errorMessage(error, 'The picture was not saved. Try again.');
      setNotice({ tone: 'alert', text });
    }
    // Reached after success and failure alike, because the catch above doesn't throw again;
    // without it both buttons would stay disabled.
    setAction(undefined);
  };

  const remove = async () => {
    setNotice(undefined);
    setAction('remove');
    try {
      // The answer describes the state after the removal. Without a url in it, the remove button
      // disappears and the upload button gets its first label back.
      show(await api.remove());
      setNotice({ tone: 'success', text: 'Your profile picture is removed.' });
    } catch (error) {
      const text = errorMessage(error, 'The picture was not removed. Try again.');
      setNotice({ tone: 'alert', text });
    }
    setAction(undefined);
  };

  // A null, missing or empty url all count as no picture.
  const hasPicture = Boolean(picture?.url);
  // An undefined picture means that no answer has come yet, which differs from an answer without a
  // url.
  const status = picture ? picture.shownAs : 'Loading…';
  return (
    <Card testID={testID} style={styles.card}>
      <Row gap={4}>
        <Avatar name={name} kind={kind} imageUrl={picture?.url} size={72} />
        <View style={styles.texts}>
          <ThemedText variant="heading">Profile picture</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            {failed ? 'Your picture could not be loaded.' : status}
          </ThemedText>
        </View>
      </Row>
      {failed ? (
        <Button
          variant="secondary"
          size="sm"
          icon="refresh"
          onPress={load}
          testID={`${testID}-retry`}
        >
          Try again
        </Button>
      ) : (
        <Row wrap gap={2}>
          <Button
            variant="secondary"
            icon="camera"
            loading={action === 'upload'}
            disabled={!picture || action !== undefined}
            onPress={upload}
            testID={`${testID}-upload`}
          >
            {hasPicture ? 'Change picture' : 'Upload a picture'}
          </Button>
          {hasPicture && (
            <ConfirmButton
              variant="secondary"
              icon="trash"
              loading={action === 'remove'}
              disabled={action !== undefined}
              onPress={remove}
              testID={`${testID}-remove`}
              confirm={{
                title: 'Remove your profile picture?',
                body: 'People you chat with will see the standard icon instead. You can upload a picture again at any time.',
                confirmLabel: 'Remove picture',
                confirmVariant: 'danger',
              }}
            >
              Remove
            </ConfirmButton>
          )}
        </Row>
      )}
      {notice && <InlineAlert tone={notice.tone}>{notice.text}</InlineAlert>}
    </Card>
  );
}

/**
 * Keeps the loaded picture and the failure apart, and hands out the setter as show so that the
 * answers to changes land in the same state.
 */
function usePicture(api: ProfilePictureApi) {
  const [picture, setPicture] = useState<ProfilePicture>();
  const [failed, setFailed] = useState(false);

  // An effect runs it for each new adapter, and for nothing else.
  const load = useCallback(() => {
    // Belongs to this one call. Once it is false, a late answer or failure no longer touches the
    // state.
    let wanted = true;
    // Takes the failure text and the retry button away at once while the new read runs.
    setFailed(false);
    api.get().then(
      (answer) => wanted && setPicture(answer),
      () => wanted && setFailed(true),
    );
    // React calls this as the effect's cleanup, when the adapter changes or the card is unmounted.
    return () => {
      wanted = false;
    };
  }, [api]);
  useEffect(load, [load]);

  return { picture, failed, show: setPicture, load };
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
