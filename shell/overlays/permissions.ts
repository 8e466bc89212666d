/*
 * Holds the Chinese texts for asking a permission: a short name and a sentence with the reason.
 * Both tables are keyed by `PermissionType`, so a new permission without its texts does not
 * compile.
 */
import type { PermissionType } from '~/platform/permissionTypes';

export const PERMISSIONNAME: Record<PermissionType, string> = {
  photos: '存储',
  camera: '相机',
  location: '定位',
  sports: '传感器',
  audio: '麦克风',
};

export const PERMISSIONSTYPES: Record<PermissionType, string> = {
  photos: '我们需要访问您的存储空间，便于您使用该功能更换头像、上传附件等功能，请您确认授权，否则无法使用该功能',
  camera: '我们需要访问您的相机，便于您使用该功能更换头像、上传附件、扫码等功能，请您确认授权，否则无法使用该功能',
  location:
    '我们需要访问您的定位信息，便于您使用该功能在地图中找到地点去保存收货地址，请您确认授权，否则无法使用该功能',
  sports:
    '我们需要访问您的传感器步数信息，便于您使用该功能在健步走活动中使用运动步数参与活动，请您确认授权，否则无法使用该功能',
  audio: '我们需要访问您的麦克风，便于您使用该功能进行语音输入，请您确认授权，否则无法使用该功能',
};
