import { type ImgHTMLAttributes, useLayoutEffect, useState } from 'react';

interface FilePictureProps extends ImgHTMLAttributes<HTMLImageElement> {
  file: File;
  alt: string;
}

/** A picture that only the phone has. */
export function FilePicture({ file, alt, ...image }: FilePictureProps) {
  const [address, setAddress] = useState('');
  useLayoutEffect(() => {
    const shown = URL.createObjectURL(file);
    setAddress(shown);
    return () => URL.revokeObjectURL(shown);
  }, [file]);
  return address && <img {...image} src={address} alt={alt} />;
}
