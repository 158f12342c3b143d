/*
 * Builds job icons, one alone or six hidden ones gathered in a single mark.
 */
import { node } from '@/engine';
import { hidden, pictureSlot } from '@/widgets/kit';
import { FlowerBook_jobs } from './FlowerBook_jobs';
import { FlowerJobImg } from './FlowerJobImg';

const JOB_IDS = [1, 2, 3, 4, 5, 6];

export function jobIcon(size = 48, jobid?: number): FlowerJobImg {
  return pictureSlot(size).node.addComponent(FlowerJobImg, { jobid });
}

export function jobMark(size = 48): FlowerBook_jobs {
  // The order counts: `FlowerBook_jobs` compares index + 1 with the job, so job 3 shows the
  // picture at index 2.
  const jobs = JOB_IDS.map((id) => hidden(jobIcon(size, id).node).set({ name: `job_${id}` }));
  return node({ width: size, height: size }, ...jobs).addComponent(FlowerBook_jobs, { jobs });
}
