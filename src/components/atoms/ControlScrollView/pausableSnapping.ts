import { wantsLessMotion } from '@/shell/platform/reducedMotion';

/** Milliseconds without a scroll event after which the list counts as at rest. */
const REST = 300;

/** Lets a drag pause the snapping of a swiper, which would otherwise jump from slide to slide. */
export function pausableSnapping(list: HTMLElement) {
  let isPaused = false;
  let timer: ReturnType<typeof setTimeout>;
  const resumeAtRest = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      list.removeEventListener('scroll', resumeAtRest);
      list.style.scrollSnapType = '';
      isPaused = false;
    }, REST);
  };
  return {
    pause() {
      clearTimeout(timer);
      list.removeEventListener('scroll', resumeAtRest);
      isPaused ||= getComputedStyle(list).scrollSnapType !== 'none';
      if (isPaused) list.style.scrollSnapType = 'none';
    },
    /** Scrolls to the nearest slide, then turns snapping on again. */
    resume() {
      if (!isPaused) return;
      const left = Math.round(list.scrollLeft / list.clientWidth) * list.clientWidth;
      // Uses `scroll`, because React Native for Web replaces the `scrollTo` of its lists.
      list.scroll({ left, behavior: wantsLessMotion() ? 'instant' : 'smooth' });
      list.addEventListener('scroll', resumeAtRest);
      resumeAtRest();
    },
  };
}
