import { effect, paper, travel } from '../../../workshop/sound';

/** A page of the flower book turns. */
export default effect({ length: 0.5, family: 'foley', low: 150, fade: 0.15 }, desk => {
  desk.add(travel(paper(0.47, { seed: 2 }), 0.45, 0.5, -0.5));
});
