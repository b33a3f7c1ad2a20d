import { render, screen } from '@testing-library/react-native';
import { photoPicker } from '../../platform/photoPicker';
import { press } from '../../testing/screenSteps';
import { ProfilePictureCard } from './ProfilePictureCard';
import { makeProfilePictureApi } from './profilePictureApi';

test('a picture is uploaded, and removed only after a question', async () => {
  let url = '';
  const request = jest.fn(async (_path: string, options?: { method: string; body?: object }) => {
    // A request without options is a plain read and leaves the address alone; POST sets it and
    // DELETE empties it.
    if (options) url = options.method === 'POST' ? 'https://service.test/me' : '';
    return { url, shownAs: 'Shown to partners' };
  });
  const api = makeProfilePictureApi(request, '/operations');
  render(<ProfilePictureCard api={api} name="" />);
  // The upload button stays disabled until this first read has answered.
  expect(await screen.findByText('Shown to partners')).toBeOnTheScreen();

  jest.mocked(photoPicker.pick).mockResolvedValueOnce({ base64: 'x', mediaType: 'image/png' });
  await press('Upload a picture');
  expect(request).toHaveBeenLastCalledWith('/operations/profile-picture', {
    method: 'POST',
    body: { dataBase64: 'x', filename: 'profile.png' },
  });
  expect(screen.getByText('Your profile picture is saved.')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Change picture' })).toBeEnabled();

  // Forgets the read and the upload, so the next check sees only what cancelling causes.
  request.mockClear();
  await press('Remove');
  await press('Cancel');
  expect(request).not.toHaveBeenCalled();
  await press('Remove');
  await press('Remove picture');
  expect(request).toHaveBeenCalledWith('/operations/profile-picture', { method: 'DELETE' });
  expect(screen.getByText('Your profile picture is removed.')).toBeOnTheScreen();
});

test('failures say so and leave everything as it was', async () => {
  const api = {
    get: jest.fn(async () => ({ url: '' })),
    upload: () => Promise.reject(new Error('Too large')),
    remove: async () => ({}),
  };
  // Only the first read fails; the retry gets the empty picture.
  api.get.mockRejectedValueOnce(new Error('No answer'));
  render(<ProfilePictureCard api={api} name="Asha" />);
  await screen.findByText('Your picture could not be loaded.');
  await press('Try again');
  await press('Upload a picture');
  expect(screen.getByText('Too large')).toBeOnTheScreen();
  // The old label shows that no picture was taken over, and the enabled button that the action has
  // ended.
  expect(screen.getByRole('button', { name: 'Upload a picture' })).toBeEnabled();
});
