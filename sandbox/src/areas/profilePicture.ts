/*
 * Keeps one picture per worker in memory, as a data URL, and lets the person asking read, replace
 * or remove their own; each change answers with the new state.
 */
import { type Area, bodyOf } from '../area';
import { refuse } from '../refusal';

/** The picture that others see beside a worker's messages. */
export const profilePicture: Area = (app) => {
  const pictures = new Map<string, string>();
  const pictureOf = (personId: string) => ({
    url: pictures.get(personId) ?? null,
    shownAs: 'Other workers and the people you chat with see your picture.',
  });

  app.get('/operations/profile-picture', (c) => c.json(pictureOf(c.var.person.id)));

  app.post('/operations/profile-picture', async (c) => {
    const { dataBase64, filename = '' } = await bodyOf<{ dataBase64: string; filename: string }>(c);
    if (!dataBase64) return refuse(400, 'The picture is empty.');
    // The ending of the file name gives the media type: me.jpg becomes image/jpeg, me.png becomes
    // image/png.
    const type = filename.split('.').pop()?.replace('jpg', 'jpeg');
    pictures.set(c.var.person.id, `data:image/${type};base64,${dataBase64}`);
    return c.json(pictureOf(c.var.person.id));
  });

  app.delete('/operations/profile-picture', (c) => {
    pictures.delete(c.var.person.id);
    return c.json(pictureOf(c.var.person.id));
  });
};
