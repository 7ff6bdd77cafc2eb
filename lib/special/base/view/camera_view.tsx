import { useLayoutEffect, useRef } from 'react';
import type { LiveCamera } from '#platform/camera.ts';
import styles from './camera_view.module.css';

interface CameraViewProps {
  camera: LiveCamera;
  /** As in a mirror, which people expect of the camera that faces them. */
  mirrored?: boolean;
}

/** The live picture, filling its place. */
export function CameraView({ camera, mirrored }: CameraViewProps) {
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    place.current?.append(camera.video);
    // Moving it into the page can pause it.
    camera.video.play().catch(() => {});
    return () => camera.video.remove();
  }, [camera]);
  return <div ref={place} className={`${styles.view} ${mirrored ? styles.mirrored : ''}`} />;
}
