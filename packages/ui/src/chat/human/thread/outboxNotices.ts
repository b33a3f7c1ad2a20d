/** What a thread says about its unsent messages. */
export const OUTBOX_NOTICES = {
  notStored:
    'Secure storage is unavailable. Send while connected; unsent messages may not survive closing this app.',
  notOpened: 'Saved messages could not be opened. Try again before sending.',
  draftNotSaved: 'This phone could not save your draft. Keep this chat open.',
  detailsMissing: 'Fill in the missing details before sending.',
  photosNotAllowed: 'Photos cannot be sent in this chat right now.',
  cannotKeep:
    'Secure storage is unavailable. Your message is still here; restore secure storage and reconnect before sending.',
  notSaved:
    'This phone could not save the message. Your text and photos are still here. Free some storage and try again.',
  failureNotSaved: 'Could not save the failed-message status. The original retry ID is retained.',
  heldBack: 'Held back, because the message before it failed.',
  notTidied:
    'Message sent. Device cleanup failed; reopening will safely check the same message ID.',
  notReconnected: 'Could not reconnect to this chat. Refresh the chat to try again.',
  notRemoved: 'Could not remove this saved message. Try again.',
  notRestored: 'Could not restore the saved message. Try again.',
} as const;
