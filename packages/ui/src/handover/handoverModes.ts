/** What differs between the ways in which a handover panel is used. */
export interface HandoverMode {
  // Reading
  /** How often each list is read again by itself, in milliseconds. */
  handoversEvery: number | false;
  candidatesEvery: number | false;
  /** Where empty, failed reads are tried again as the application has it. */
  retries: { retry?: false };
  /** Nothing is read, shown or sent while the application is in the background. */
  inFrontOnly: boolean;
  /** Cards work only while the last reading of their list succeeded. */
  handoversMustHold: boolean;
  candidatesMustHold: boolean;

  // The panel
  collectTitle: string;
  /** Begins the line about a write that was refused. */
  refused: string;
  /** What the person hands over stands apart from the past, which is folded away. */
  pastFolded: boolean;

  // Starting a handover
  allChosen: boolean;
  /** The choice waits for the connection and for a start that is being sent. */
  choiceLocks: boolean;
  /** The chosen parcels go out as they are listed, not as they were chosen. */
  sentAsListed: boolean;

  // The receiver's check
  /** Stands in place of "Mark all received". */
  advice?: string;
  receivedLabel: string;
  mayBeEmpty: boolean;
  /** Says so on the result line, and reads again, as soon as the PIN is there. */
  tellsOfPin: boolean;
  /** The PIN goes when it ends and when the connection does, also one that is still on its way. */
  pinNeedsConnection: boolean;

  // The sender's side
  /** A PIN is entered only while the receiver's is alive. */
  watchesPin: boolean;
  /** Tells a handover whose parcels are still being recorded from one that is done. */
  tellsRecording: boolean;
}

export const DO_NOT_TAKE =
  'Check each parcel. If it cannot fit here, do not take it. Ask Vemora or ask the sender to cancel the handover.';

export const CHECK_FIRST = 'Check the handover before trying again';

const PLAIN: HandoverMode = {
  handoversEvery: false,
  candidatesEvery: false,
  retries: {},
  inFrontOnly: false,
  handoversMustHold: false,
  candidatesMustHold: false,
  collectTitle: 'To accept',
  refused: 'Not recorded',
  pastFolded: false,
  allChosen: true,
  choiceLocks: false,
  sentAsListed: false,
  receivedLabel: 'Received',
  mayBeEmpty: true,
  tellsOfPin: false,
  pinNeedsConnection: false,
  watchesPin: false,
  tellsRecording: false,
};

/** Leads a person through it, one thing after the other. */
const GUIDED: Partial<HandoverMode> = {
  handoversEvery: 30_000,
  candidatesEvery: 30_000,
  retries: { retry: false },
  handoversMustHold: true,
  candidatesMustHold: true,
  collectTitle: 'Collect parcels',
  refused: CHECK_FIRST,
  pastFolded: true,
  allChosen: false,
  choiceLocks: true,
  sentAsListed: true,
  advice: 'Check each parcel before selecting Received.',
  mayBeEmpty: false,
  tellsOfPin: true,
  watchesPin: true,
};

/** For a shared device at a counter, where the other side waits. */
const COUNTER: Partial<HandoverMode> = {
  handoversEvery: 3_000,
  inFrontOnly: true,
  handoversMustHold: true,
  advice: DO_NOT_TAKE,
  receivedLabel: 'OK — checked',
  pinNeedsConnection: true,
  tellsRecording: true,
};

/** A counter may be guided too; where both say something, the counter's word holds. */
export const handoverMode = (guided: boolean, counter: boolean): HandoverMode => ({
  ...PLAIN,
  ...(guided && GUIDED),
  ...(counter && COUNTER),
});
