import { isPermanentSendFailure } from '../../chat/human/sendFailure';
import type { DraftPhoto } from '../../chat/photos/chatPhoto';
import { isOnline } from '../../offline/networkMonitor';
import { APP_LOCK_REPLY, isAppLockRequest } from '../../security/appLockRequest';
import { errorMessage } from '../../states/errorMessage';
import type {
  AssistantMessagePage,
  AssistantThreadApi,
  AssistantTurnAnswer,
} from '../assistantThreadApi';
import { type AssistantRequest, newAssistantRequest, turnOf } from './assistantRequest';
import {
  historyOf,
  localMessage,
  newestKnown,
  progressOf,
  withNewestPage,
  withOlderPage,
} from './conversationRules';
import {
  type ConversationState,
  canLoadOlder,
  canSendNew,
  canStartNewChat,
  isInputHeld,
  OPENING,
} from './conversationState';
import { conversationPlace } from './leftConversations';
import { openSavedRequest, type SavedRequest } from './savedRequest';

const FAILED = 'That did not go through. Try again.';
const STILL_ANSWERING = 'Vemora is still working on the answer. Try again in a moment.';

/** Requests end earlier than the assistant thinks; after this long it has given up too. */
const LONGEST_THOUGHT_MS = 120_000;

/** Without any answer, requests fail with the platform's own errors. */
const isTransportFailure = (error: unknown) =>
  error instanceof TypeError && /fetch|network/i.test(error.message);

const turnFailure = (error: unknown) =>
  !isOnline() || isTransportFailure(error)
    ? 'Connection lost. Check your chat history before retrying.'
    : errorMessage(error, FAILED);

/**
 * One conversation with the assistant. While it is read, the screen may begin a new chat or close. What comes
 * late must then change nothing, so each step asks whether it is still current. A turn goes on without its
 * screen: the conversation is then kept for its person, with the answer or the failure.
 */
export class AssistantConversation {
  private state: ConversationState = OPENING;
  private readonly listeners = new Set<() => void>();
  private generation = 0;
  private readonly saved?: SavedRequest;
  private readonly place;
  private isOpen = false;

  /**
   * @param given The general conversation is shown where absent.
   * @param onChanged Called when lists of conversations have become old.
   */
  constructor(
    private api: AssistantThreadApi,
    private readonly given: string | undefined,
    private readonly onChanged: () => void,
  ) {
    this.place = conversationPlace(given);
    if (api.recoveryScope) this.saved = openSavedRequest(api.recoveryScope, given);
  }

  readonly current = (): ConversationState => this.state;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  private change(change: Partial<ConversationState>): void {
    this.state = { ...this.state, ...change };
    for (const listener of this.listeners) listener();
  }

  private beginAnew(start: Partial<ConversationState>): void {
    this.generation++;
    this.state = { ...OPENING, showsLockSettings: this.state.showsLockSettings };
    this.change(start);
  }

  /** Gives the question whether nothing has begun anew since. */
  private stillCurrent(): () => boolean {
    const { generation } = this;
    return () => generation === this.generation;
  }

  /**
   * Gives the way to close.
   * @param api Of the screen that opens it, which may be another one than before.
   */
  open(api: AssistantThreadApi): () => void {
    this.api = api;
    this.isOpen = true;
    if (this.place.takeBack(this)) this.resume();
    else this.load();
    return () => {
      this.isOpen = false;
      if (this.state.busy) this.place.keep(this);
      else this.generation++;
    };
  }

  /** Its person is back: what has come meanwhile counts as read from now on. */
  private async resume(): Promise<void> {
    const { busy, pending, conversationId, needsRefresh } = this.state;
    if (needsRefresh) await this.refresh();
    if (busy || pending || needsRefresh || !conversationId) return;
    // The answer itself is here already.
    await this.read(conversationId, this.stillCurrent(), true).catch(() => {});
  }

  async load(): Promise<void> {
    this.beginAnew({ conversationId: this.given });
    const isCurrent = this.stillCurrent();
    const change = (part: Partial<ConversationState>) => isCurrent() && this.change(part);
    await this.saved?.load().then(
      (pending) => change({ pending }),
      () => change({ savedRequestFailed: true }),
    );
    try {
      const conversationId = this.given ?? (await this.findGeneral());
      change({ conversationId });
      if (conversationId) await this.read(conversationId, isCurrent);
    } catch (error) {
      change({ loadFailed: true, error: errorMessage(error, FAILED) });
    }
    change({ loading: false });
  }

  private async findGeneral(): Promise<string | undefined> {
    const { api } = this;
    const entries = api.threadPage
      ? (await api.threadPage(undefined, undefined, { generalOnly: true })).entries
      : await api.threads();
    return entries.find(({ context_type }) => !context_type)?.conversation_id;
  }

  private readPage(conversationId: string): Promise<AssistantMessagePage> {
    const { api } = this;
    return api.messagePage ? api.messagePage(conversationId) : api.messages(conversationId);
  }

  private async read(conversationId: string, isCurrent: () => boolean, keepsOlder = false) {
    const page = await this.readPage(conversationId);
    if (isCurrent()) this.show(conversationId, page, keepsOlder);
  }

  private show(conversationId: string, page: AssistantMessagePage, keepsOlder: boolean): void {
    const { api } = this;
    const newest = historyOf(page);
    const { messages, cursor } =
      keepsOlder && api.messagePage ? withNewestPage(this.state, newest) : newest;
    this.change({ label: page.label, messages, cursor });
    const newestAt = page.messages.at(-1)?.created_at;
    if (!this.isOpen || (api.messagePage && !newestAt)) return;
    // Where this fails, the next read marks it.
    api.markRead(conversationId, newestAt).then(this.onChanged, () => {});
  }

  async send(text: string, photo?: DraftPhoto): Promise<void> {
    const { state } = this;
    if (!canSendNew(state)) return;
    if (isAppLockRequest(text)) {
      this.answerLockRequest(text);
      return;
    }
    const { conversationId, newChatAsked, messages } = state;
    const newConversation = newChatAsked && !conversationId;
    const after = newestKnown(messages);
    await this.ask(newAssistantRequest({ text, photo, conversationId, newConversation, after }));
  }

  /** Who speaks of a PIN or a password may write it down too: none of it leaves the device. */
  private answerLockRequest(text: string): void {
    const id = String(Date.now());
    const exchange = [
      localMessage(id, 'INBOUND', text),
      localMessage(`${id}-r`, 'OUTBOUND', APP_LOCK_REPLY),
    ];
    const messages = [...this.state.messages, ...exchange];
    this.change({ messages, showsLockSettings: true, error: undefined });
  }

  /** Sends the pending request again, unless only its answer was lost or is still awaited. */
  async retry(): Promise<void> {
    const { pending, busy } = this.state;
    if (!pending || busy || isInputHeld(this.state)) return;
    const isCurrent = this.stillCurrent();
    this.change({ busy: true, error: undefined });
    const found = await this.findTurn(pending).catch(() => undefined);
    if (!isCurrent()) return;
    if (found?.progress === 'answered') {
      const { conversationId, page } = found;
      this.forget(pending);
      this.change({ busy: false, pending: undefined, conversationId });
      this.show(conversationId, page, true);
    } else if (found?.progress === 'arrived' && Date.now() - pending.askedAt < LONGEST_THOUGHT_MS) {
      this.change({ busy: false, error: STILL_ANSWERING });
    } else {
      await this.ask({ ...pending, askedAt: Date.now() });
    }
  }

  /** Gives back a refused request, to be written otherwise. */
  takeBack(): AssistantRequest | undefined {
    const { pending } = this.state;
    if (pending) this.forget(pending);
    this.change({ pending: undefined, refused: false, error: undefined });
    return pending;
  }

  /** Looks up what has become of a request whose outcome is unknown. */
  private async findTurn(request: AssistantRequest) {
    const { conversationId: asked, newConversation } = request;
    // Which conversation a new chat has become is not known without its answer.
    const conversationId = asked ?? (newConversation ? undefined : await this.findGeneral());
    if (!conversationId) return undefined;
    const page = await this.readPage(conversationId);
    const progress = progressOf(request, historyOf(page).messages);
    return { conversationId, page, progress };
  }

  private forget(request: AssistantRequest): void {
    this.saved?.forget(request).catch(() => {});
  }

  private async ask(request: AssistantRequest): Promise<void> {
    const isCurrent = this.stillCurrent();
    this.change({ busy: true, error: undefined });
    try {
      await this.saved?.save(request);
    } catch {
      if (!isCurrent()) return;
      const error = 'Could not save the AI request. Free storage and retry.';
      this.change({ busy: false, pending: request, error });
      return;
    }
    if (!isCurrent()) return;
    if (this.saved?.valid() === false) {
      this.change({ busy: false });
      return;
    }

    const { text, photo } = request;
    const shownText = photo ? `${text} [photo]`.trim() : text;
    const echo = localMessage(String(Date.now()), 'INBOUND', shownText);
    this.change({ pending: undefined, messages: [...this.state.messages, echo] });
    try {
      const answer = await this.api.turn(turnOf(request));
      this.forget(request);
      if (isCurrent()) await this.showAnswer(answer, echo.id, isCurrent);
    } catch (error) {
      if (!isCurrent()) return;
      const messages = this.state.messages.filter(({ id }) => id !== echo.id);
      const refused = isPermanentSendFailure(error);
      this.change({ pending: request, refused, messages, error: turnFailure(error) });
    }
    if (isCurrent()) this.change({ busy: false });
  }

  private async showAnswer(
    { conversation_id: conversationId, text }: AssistantTurnAnswer,
    echoId: string,
    isCurrent: () => boolean,
  ): Promise<void> {
    this.change({ conversationId, newChatAsked: false });
    try {
      await this.read(conversationId, isCurrent, true);
    } catch {
      if (!isCurrent()) return;
      const answer = {
        id: `${echoId}-answer`,
        direction: 'OUTBOUND',
        text,
        proposals: [],
      } as const;
      this.change({
        messages: [...this.state.messages, answer],
        needsRefresh: conversationId,
        error: 'Answer received. Refresh the conversation before continuing.',
      });
    }
    this.onChanged();
  }

  /** Reads the conversation again whose answer arrived alone. */
  async refresh(): Promise<void> {
    const { needsRefresh, busy } = this.state;
    if (!needsRefresh || busy) return;
    const isCurrent = this.stillCurrent();
    this.change({ busy: true });
    try {
      await this.read(needsRefresh, isCurrent);
      if (isCurrent()) this.change({ needsRefresh: undefined, error: undefined });
    } catch (error) {
      if (isCurrent()) this.change({ error: errorMessage(error, FAILED) });
    }
    if (isCurrent()) this.change({ busy: false });
  }

  async loadOlder(): Promise<void> {
    const { api, state } = this;
    const { conversationId, cursor } = state;
    if (!canLoadOlder(state) || !api.messagePage || !conversationId) return;
    const isCurrent = this.stillCurrent();
    this.change({ loadingOlder: true, error: undefined });
    try {
      const page = historyOf(await api.messagePage(conversationId, cursor));
      if (isCurrent()) this.change(withOlderPage(this.state, page));
    } catch (error) {
      if (isCurrent()) this.change({ error: errorMessage(error, FAILED) });
    }
    if (isCurrent()) this.change({ loadingOlder: false });
  }

  startNewChat(): void {
    if (canStartNewChat(this.state)) this.beginAnew({ loading: false, newChatAsked: true });
  }

  /** Does what a proposal asks for; the conversation says how it failed. */
  async carryOut(action: () => unknown): Promise<void> {
    const isCurrent = this.stillCurrent();
    this.change({ error: undefined });
    try {
      await action();
    } catch (error) {
      if (isCurrent()) this.change({ error: errorMessage(error, FAILED) });
    }
  }
}
