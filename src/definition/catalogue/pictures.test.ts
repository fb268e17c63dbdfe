import { runFlow } from '../../../test/runFlow';
import { call, result } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

const ORIGINAL = 'https://fotos.test/queso.jpg';
const resized = (key: string) =>
  expect.stringMatching(new RegExp(`^toast http.*/resizer/v1/${key}\\?height=120$`)) as string;

test.each<[name: string, key: string, service: 'success' | 'error', shown: string]>([
  ['that was resized before', 'antes', 'error', resized('antes')],
  ['that is resized now', '', 'success', resized('ahora')],
  ['that cannot be resized', '', 'error', `toast ${ORIGINAL}`],
])('a picture %s is shown, small if possible', async (_name, key, service, shown) => {
  const { noticed } = await runFlow(
    [
      call(
        processes.resizePicture,
        { id: '101', 'original image': ORIGINAL, 'resized image': key, Size: '120' },
        { SRC: [toast(result())] },
      ),
    ],
    {
      endings: {
        'Resize Image': [service, { data: { response: { id: 'ahora' } } }],
        // saving the key fails, but the picture is shown before that
        setDataDB: ['errorProcess'],
      },
    },
  );
  expect(noticed).toEqual([shown]);
});
