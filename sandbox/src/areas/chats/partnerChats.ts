import type {
  PartnerChatEntry,
  PartnerChatMessage,
  PartnerChatThread,
} from '../../../../operations-app/api/chats/partnerChats';
import { minutesAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { PARTNER_CHATS } from '../../data/partnerChats';
import { refuse } from '../../refusal';
import { Chat } from '../../world/chat';

type Photos = { photos: NonNullable<PartnerChatMessage['photos']> };

const STAFF = 'staff';
const PARTNER = 'partner';
const NO_PHOTOS: Photos = { photos: [] };

function openChat(sample: (typeof PARTNER_CHATS)[number]) {
  const chat = new Chat<Photos>(sample.answers);
  for (const [index, line] of sample.lines.entries()) {
    const at = minutesAgo(sample.minutesAgo - index);
    chat.say(index % 2 ? STAFF : PARTNER, line, NO_PHOTOS, { at });
  }
  return { ...sample, chat };
}

const photoFrom = (dataBase64: string, index: number) => ({
  photo_id: `${Date.now()}-${index}`,
  url: `data:${dataBase64.startsWith('/9j/') ? 'image/jpeg' : 'image/png'};base64,${dataBase64}`,
  taken_down: false,
});

/** Chats between the Partner Officers and partners, who answer what is written to them. */
export const partnerChats: Area = (app, { partnerAccounts, stations }) => {
  const chats = PARTNER_CHATS.map(openChat);
  const nameOf = (partnerId: string) => {
    const isTheirs = ({ id }: { id: string }) => id === partnerId;
    return (
      partnerAccounts.merchants.find(isTheirs)?.business_name ??
      partnerAccounts.riders.find(isTheirs)?.name ??
      stations.points.find(isTheirs)?.operator ??
      refuse(404, 'This partner does not exist.')
    );
  };
  const chatOf = (id: string) =>
    chats.find((chat) => chat.id === id) ?? refuse(404, 'This chat does not exist.');

  app.get('/operations/partner-chats', (c) =>
    c.json(
      chats
        .map(({ id, title, partnerType, minutesAgo: begun, chat }): PartnerChatEntry => {
          const last = chat.messages.at(-1);
          return {
            id,
            title,
            partnerType,
            preview: last?.body,
            unread_count: chat.unreadBy(STAFF),
            last_activity_at: new Date(last?.at ?? minutesAgo(begun)).toISOString(),
          };
        })
        .sort((one, other) => other.last_activity_at.localeCompare(one.last_activity_at)),
    ),
  );

  app.get('/operations/partner-chats/:id', (c) => {
    const { title, takesPhotos, chat } = chatOf(c.req.param('id'));
    const thread: PartnerChatThread = {
      counterpart: title,
      photos: takesPhotos
        ? { allowed: true }
        : { allowed: false, locked_reason: 'Photos open once an order is under way.' },
      messages: chat.messages.map(({ id, from, body, at, photos }) => ({
        message_id: id,
        mine: from === STAFF,
        body,
        created_at: new Date(at).toISOString(),
        photos,
      })),
    };
    return c.json(thread);
  });

  app.post('/operations/partner-chats/start', async (c) => {
    const { partnerType, partnerId } = await bodyOf<{ partnerType: string; partnerId: string }>(c);
    if (!partnerType || !partnerId) return refuse(400, 'Say who to write to.');
    let chat = chats.find((one) => one.partnerId === partnerId);
    if (!chat) {
      const title = nameOf(partnerId);
      const begun = { id: `partner-chat-${partnerId}`, partnerId, partnerType, title };
      const more = { takesPhotos: true, minutesAgo: 0, lines: [], answers: ['Hello!'] };
      chat = openChat({ ...begun, ...more });
      chats.push(chat);
    }
    return c.json({ thread_id: chat.id });
  });

  app.post('/operations/partner-chats/:id/messages', async (c) => {
    const { chat } = chatOf(c.req.param('id'));
    const sent = await bodyOf<{
      body: string;
      client_message_id: string;
      photos: { dataBase64: string }[];
    }>(c);
    const photos = (sent.photos ?? []).map(({ dataBase64 }, index) => photoFrom(dataBase64, index));
    if (!sent.body && photos.length === 0) return refuse(400, 'Write something first.');
    const isNew = chat.say(STAFF, sent.body ?? '', { photos }, { id: sent.client_message_id });
    if (isNew) chat.answer(PARTNER, NO_PHOTOS);
    return c.json({});
  });

  app.post('/operations/partner-chats/:id/read', (c) => {
    chatOf(c.req.param('id')).chat.read(STAFF);
    return c.json({});
  });
};
