import { msg } from '~/core/msg';
import { withCamera } from '~/tykit/device/withCamera';
import { FieldKey } from '~/tykit/form/SearchField';

const photograph = () => withCamera(() => msg.emit('router: goToNext', { routeName: 'CameraSearch' }));

/** Opens the search by photo. */
export const PhotoSearchKey = () => <FieldKey label="拍照搜索" icon="camera" onPress={photograph} />;
