import type { Capture } from '../../../identity';
import type { FaceFields } from '../../draft';

/** A capture as a draft holds it. A video has neither photo nor vector until the server has read them from it. */
export const fieldsOf = (capture: Capture): FaceFields =>
  capture.type === 'image'
    ? { whichMethod: 'image', base64_capture_img: capture.photo, vector_capture_img: capture.vector }
    : {
        whichMethod: 'video',
        base64_capture_img: '',
        vector_capture_img: '',
        url_capture_vid: capture.uri,
        bytes_capture_vid: capture.bytes,
      };
