import { runFlow } from '../../../test/runFlow';
import { call, result } from '../author';
import { processes } from '../processes';
import { toast } from '../steps';

const ORIGINAL = 'https://fotos.test/queso.jpg';
const resized = (key: string) =>
  expect.stringMatching(new RegExp(`^toast http.*/resizer/v1/${key}\\?height=120$`)) as string;

test.each<[name: string, key: string, service: 'success' | 'error', shown: string]>([
  ['made smaller before', 'antes', 'error', resized('antes')],
  ['made smaller now', '', 'success', resized('ahora')],
  ['that the service refuses', '', 'error', `toast ${ORIGINAL}`],
])('a picture %s', async (_name, key, service, shown) => {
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
        // the address is there before its key is kept
        setDataDB: ['errorProcess'],
      },
    },
  );
  expect(noticed).toEqual([shown]);
});
