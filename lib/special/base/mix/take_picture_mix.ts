import { pictures } from '#platform/pictures.ts';
import { CropPage } from '../page/crop_picture/crop_page.tsx';

/** Has the customer choose the part of a picture that counts; nothing when they leave it. */
export const cropImage = (picture: File) => CropPage.show(picture);

/** The picture as it was seen when it was taken, light enough to send and without what the phone notes in it. */
export const rotateImage = (picture: File) => pictures.upright(picture);
