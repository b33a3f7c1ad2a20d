import type { PartnerChatEntry } from '../../../api/chats/partnerChats';
import { ALL, matchingChats, typesAmong } from './chatFilter';

const chat = (partnerType: string, title: string, preview?: string): PartnerChatEntry => ({
  id: title,
  partnerType,
  title,
  preview,
  unread_count: 0,
  last_activity_at: '2026-03-01T08:00:00Z',
});

const CHATS = [
  chat('FACILITY', 'Ntinda Corner Shop', 'We close early'),
  chat('MERCHANT', 'Mama Rose Kitchen'),
  chat('FACILITY', 'Kitoro Kiosk', 'Ask Rose'),
];

test('kinds of partners stand once, in the order of the chats', () => {
  expect(typesAmong(CHATS)).toEqual(['FACILITY', 'MERCHANT']);
});

test.each([
  [ALL, '  ', [0, 1, 2]],
  [ALL, ' ROSE ', [1, 2]],
  ['FACILITY', 'rose', [2]],
  ['MERCHANT', 'early', []],
])('among "%s" the search "%s" finds %j', (type, search, found) => {
  expect(matchingChats(CHATS, type, search)).toEqual(found.map((place) => CHATS[place]));
});
